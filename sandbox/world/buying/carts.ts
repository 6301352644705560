import type { User } from '../users'
import type { OfferLine } from './lines'
import { Refusal } from '../../envelope'
import { currentPrice, refuseUnlessBuyable } from './lines'

/** Its `price` is the one that the user last saw; `currentPrice` tells today's. */
export type CartItem = OfferLine & { cartId: number }

export function createCarts() {
  const carts = new Map<User, CartItem[]>()
  let lastId = 7000

  /** The newest first. */
  const of = (user: User) => carts.get(user) ?? []

  function get(user: User, cartId: number | string): CartItem {
    const item = of(user).find(item => item.cartId === Number(cartId))
    if (!item)
      throw new Refusal(500, '购物车商品不存在')
    return item
  }

  function setCount(item: CartItem, count: number) {
    refuseUnlessBuyable([{ ...item, count }])
    item.count = count
  }

  return {
    of,
    get,
    setCount,
    /** More of a variant that is there already joins its line. */
    add(user: User, line: OfferLine): CartItem {
      refuseUnlessBuyable([line])
      const same = of(user).find(({ source }) => source.variant === line.source.variant)
      if (same) {
        setCount(same, same.count + line.count)
        return same
      }
      const item = { ...line, cartId: ++lastId }
      carts.set(user, [item, ...of(user)])
      return item
    },
    /** Another variant or number in a line's place; its photo service stays. */
    replace(user: User, cartId: number | string, line: OfferLine) {
      const item = get(user, cartId)
      refuseUnlessBuyable([line])
      Object.assign(item, line, { photo: item.photo })
    },
    remove(user: User, cartIds: (number | string | undefined)[]) {
      carts.set(user, of(user).filter(({ cartId }) => !cartIds.map(Number).includes(cartId)))
    },
    /** A line for a pre-order, at today's price. */
    toBuy(user: User, cartId: number | string): CartItem {
      const item = get(user, cartId)
      return { ...item, price: currentPrice(item) }
    },
  }
}

export type Carts = ReturnType<typeof createCarts>
