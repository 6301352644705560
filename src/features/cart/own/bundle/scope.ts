import type { CartLine } from '@/domain/cart/cart'
import { computed } from 'vue'
import { useCartSelection } from '@/store/cartSelection'

/** The lines that the bundle dialog offers for its chosen coupon. */
export interface BundleScope { lines: CartLine[], couponId: string }

/** Changes whenever the ticked lines are worth another amount. */
export function useWorth() {
  const { toBuy } = useCartSelection().diy
  return computed(() => toBuy.lines.map(({ id, price, cartNum }) => `${id}:${price}:${cartNum}`).join())
}
