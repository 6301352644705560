import type { Products } from './products'
import type { User } from './users'
import type { ProductWish, sellerUpNewSubscribe } from '@/api/subscriptions'

type Wish = { product: ProductWish, seller?: undefined } | { seller: Parameters<typeof sellerUpNewSubscribe>[0], product?: undefined }
export type Watch = Wish & { id: number, user: User, isRead?: boolean }

/** The prices and sellers that users want to hear of. */
export function createSubscriptions() {
  let watches: Watch[] = []
  let lastId = 7000
  const keyOf = ({ product, seller }: Wish) => product ? product.mid : seller.sellerId
  const of = (user: User) => watches.filter(watch => watch.user === user)

  function cancel(user: User, ids: number[]) {
    watches = watches.filter(watch => watch.user !== user || !ids.includes(watch.id))
  }

  /** By the id that a product or a seller has on its site. */
  const find = (user: User, key: string) => of(user).find(watch => keyOf(watch) === key)

  /** Takes the place of an earlier one for the same thing. */
  function add(user: User, wish: Wish): Watch {
    cancel(user, [find(user, keyOf(wish))?.id ?? 0])
    watches.unshift({ ...wish, user, id: ++lastId })
    return watches[0]
  }

  /** A few prices that have moved since, and two sellers. */
  function addDemo(user: User, products: Products) {
    const goods = products.search({ site: 'mercari' }).filter(({ auction, refused }) => !auction && !refused)
    goods.slice(-4).forEach(({ id, title, pictures, price }, place) => add(user, {
      product: { mid: id, productName: title, productImg: pictures[0] ?? '', lastPrice: price + [0, -100, 300, 500][place], convertPrice: 0, subscribePrice: Math.round(price * 0.8) },
    }))
    for (const { id, name, picture, verified } of [...new Map(goods.map(({ seller }) => [seller.id, seller])).values()].slice(-2))
      add(user, { seller: { sellerId: id, sellerName: name, sellerImg: picture, validate: verified } })
  }

  return { of, find, add, cancel, addDemo }
}
