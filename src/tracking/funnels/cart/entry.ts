import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { CART_ENTRY_STORAGE_KEY } from '@/config/storageKeys'

/** The ways from a product's page to the cart. */
export const CART_ENTRY = { BOTTOM: '底部购物车图标', TOP_RIGHT: '右上角购物车图标' } as const

/** Kept for the cart, which reports how it was entered. */
export const setCartEntry = (entry: typeof CART_ENTRY[keyof typeof CART_ENTRY]) => safeSetStorageSync(CART_ENTRY_STORAGE_KEY, entry)

/** Once: a later visit by another way has none. */
export function takeCartEntry(): string {
  const entry = getStorageSync(CART_ENTRY_STORAGE_KEY)
  removeStorageSync(CART_ENTRY_STORAGE_KEY)
  return typeof entry === 'string' ? entry : ''
}
