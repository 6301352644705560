import type { CartLine, CartShop } from './cart'
import { isPriceDropItem, isRemovedGoods, isReselectGoods, isSoldOutGoods } from './lineRules'

/** Ids come as numbers and as texts. */
export const keyOf = ({ id }: { id: number | string }) => String(id)

export const linesOf = (shops: CartShop[]) => shops.flatMap(shop => shop.cartInfoResponses)

export const mapLines = (shops: CartShop[], change: (line: CartLine) => CartLine): CartShop[] =>
  shops.map(shop => ({ ...shop, cartInfoResponses: shop.cartInfoResponses.map(change) }))

/** A shop that is left without lines goes too. */
export const filterLines = (shops: CartShop[], isKept: (line: CartLine) => boolean): CartShop[] => shops
  .map(shop => ({ ...shop, cartInfoResponses: shop.cartInfoResponses.filter(isKept) }))
  .filter(shop => shop.cartInfoResponses.length > 0)

/** A photo service that only the client knows of until the checkout. */
export type LocalPhotoChoice = Pick<CartLine, 'photoSamplesServiceType' | 'serviceType' | 'servicePrice' | 'isUnpack' | 'mark' | 'remarks'>

/**
 * The shops of an answer, made firm. A line that hasn't changed stays the same object, so that its row isn't drawn
 * again. A photo service that was chosen here is newer than what the answer tells.
 */
export function mergeShops(fresh: CartShop[] | null | undefined, held: CartLine[], localChoices: Map<string, LocalPhotoChoice>): CartShop[] {
  const known = new Map(held.map(line => [keyOf(line), line]))
  const shops = (fresh ?? []).map(shop => ({ ...shop, cartInfoResponses: shop.cartInfoResponses ?? [] }))
  return mapLines(filterLines(shops, Boolean), (told) => {
    const line = { ...told, ...localChoices.get(keyOf(told)) }
    const before = known.get(keyOf(line))
    return before && JSON.stringify(before) === JSON.stringify(line) ? before : line
  })
}

/** Changes when a line comes or goes, or its quantity changes. */
export const quantitySignature = (lines: { id: number | string, cartNum?: number, number?: number }[]) =>
  lines.map(({ id, cartNum, number }) => `${id}:${Number(cartNum ?? number) || 0}`).sort().join('|')

export interface CartShops { valid: CartShop[], expired: CartShop[] }
export type CartFilter = 'priceDrop' | 'invalid' | null

/** All that can't be bought as it is; first what another specification would mend. */
export function invalidLines({ valid, expired }: CartShops): CartLine[] {
  const listed = new Set(linesOf(expired).map(keyOf))
  const isInvalid = (line: CartLine) => isSoldOutGoods(line) || isRemovedGoods(line) || isReselectGoods(line)
  const lines = [...linesOf(expired), ...linesOf(valid).filter(line => !listed.has(keyOf(line)) && isInvalid(line))]
  return [...lines.filter(isReselectGoods), ...lines.filter(line => !isReselectGoods(line))]
}

export interface CartView { shops: CartShop[], invalid: CartLine[] }

export function viewOf(cart: CartShops, filter: CartFilter): CartView {
  if (filter === 'invalid')
    return { shops: [], invalid: invalidLines(cart) }
  if (filter === 'priceDrop')
    return { shops: filterLines(cart.valid, isPriceDropItem), invalid: [] }
  return { shops: cart.valid, invalid: linesOf(cart.expired) }
}

/** Rows make up cards: `isFirst` and `isLast` tell where one begins and ends. */
export type CartRow = { key: string, isFirst: boolean, isLast: boolean } & (
  | { type: 'shopHeader', shop: CartShop }
  | { type: 'goods' | 'expiredGoods', line: CartLine }
  | { type: 'expiredHeader' }
)

/** The list row by row. Under the invalid filter the invalid lines have no header, and can't be folded away. */
export function buildCartRows({ shops, invalid }: CartView, filter: CartFilter, isCollapsed: boolean): CartRow[] {
  const rowsOf = (type: 'goods' | 'expiredGoods', lines: CartLine[]) => lines.map(line => ({ type, key: `${type}-${line.id}`, line }))
  const cards = [
    ...shops.map(shop => [{ type: 'shopHeader' as const, key: `shop-${shop.cartInfoResponses[0].id}`, shop }, ...rowsOf('goods', shop.cartInfoResponses)]),
    [
      ...invalid.length > 0 && filter !== 'invalid' ? [{ type: 'expiredHeader' as const, key: 'expired' }] : [],
      ...isCollapsed && filter !== 'invalid' ? [] : rowsOf('expiredGoods', invalid),
    ],
  ]
  return cards.flatMap(rows => rows.map((row, place) => ({ ...row, isFirst: place === 0, isLast: place === rows.length - 1 })))
}
