/*
 * Sells keyword subscriptions and delivers the goods they find. `order` opens an invoice; once it
 * is paid, the watch gets its period and a search, whose results arrive as pushes one hour apart.
 * The status is never stored but worked out from the invoice, the end and the clock. Watches and
 * pushes stand newest first, and removal replaces these lists instead of changing them.
 */
import type { Buying } from './buying'
import type { Invoice } from './buying/payments'
import type { Offer } from './offer'
import type { Products } from './products'
import type { User } from './users'
import type { KeywordOrder } from '@/api/keywordSubscriptions'
import { planPrice, plans } from '@/domain/subscriptions/amounts'
import { payWindow } from '@/domain/subscriptions/watch'
import { Refusal } from '../envelope'
import { placeOf } from './catalogue'
import { day, hour } from './time'

type Wanted = Pick<KeywordOrder, 'keywords' | 'firstCateId' | 'secondCateId' | 'subscribeStartPrice' | 'subscribeEndPrice' | 'subscribeClass'>
/**
 * The optional fields steer the order and are split off before the rest is kept as `wanted`.
 */
type Order = Wanted & Partial<Pick<KeywordOrder, 'useIntegral' | 'isRenewal' | 'userBusinessSubscribeId'>>

export interface KeywordWatch {
  readonly id: number
  readonly user: User
  wanted: Wanted
  /** The latest that was paid, or the one that waits for it. */
  invoice: Invoice
  start?: number
  /**
   * Undefined until the first payment, which is how `statusOf` knows an unpaid watch.
   */
  end?: number
  isCancelled: boolean
  /**
   * Holds back pushes only; the paid period runs on.
   */
  suspend: boolean
  updateNum: number
}

interface Push { readonly id: number, readonly watch: KeywordWatch, readonly offer: Offer, readonly time: number }

/** Keyword subscriptions, which are bought, and what they have found. */
export function createKeywordWatches({ clock, payments, ledger }: Buying, products: Products) {
  let watches: KeywordWatch[] = []
  let pushes: Push[] = []
  // Watches and pushes draw from this one counter, so no id occurs in both.
  let lastId = 8000
  /** Who has paid once; all others get the shortest plan for nothing. */
  const customers = new Set<User>()

  const of = (user: User) => watches.filter(watch => watch.user === user)

  /** 0 unpaid, 1 running, 2 cancelled, 3 ended. */
  function statusOf({ isCancelled, end, invoice }: KeywordWatch) {
    // A closed invoice counts as cancelled even when nobody cancelled the watch.
    if (isCancelled || invoice.state === 'closed')
      return 2
    return end === undefined ? 0 : end > clock.now() ? 1 : 3
  }

  // The id may come as a text. Another user's watch is refused just like one that doesn't exist.
  function get(user: User, id: number | string): KeywordWatch {
    const watch = of(user).find(watch => watch.id === Number(id))
    if (!watch)
      throw new Refusal(500, '订阅不存在')
    return watch
  }

  function findGoods(watch: KeywordWatch) {
    const { keywords, firstCateId, secondCateId, subscribeStartPrice, subscribeEndPrice } = watch.wanted
    // The second category, being narrower, wins over the first; a missing price limit becomes 0.
    const wish = { site: 'mercari', category: secondCateId || firstCateId, priceMin: subscribeStartPrice ?? 0, priceMax: subscribeEndPrice ?? 0 }
    // The set keeps an offer once when several keywords turn it up.
    const found = new Set(keywords.flatMap(keyword => products.search({ ...wish, keyword })))
    ;[...found].forEach((offer, place) => clock.after((place + 1) * hour, () => {
      // Asked when the hour comes, not when it is planned. A push that falls into a pause is
      // dropped, not put off.
      if (statusOf(watch) === 1 && !watch.suspend)
        pushes.unshift({ id: ++lastId, watch, offer, time: clock.now() })
    }))
  }

  /** The invoice for a new subscription, a renewal, or another try at an unpaid one. */
  function order(user: User, { useIntegral, isRenewal, userBusinessSubscribeId, ...wanted }: Order): Invoice {
    const known = userBusinessSubscribeId ? get(user, userBusinessSubscribeId) : undefined
    // A renewal needs a running watch, another try an unpaid one; cancelled and ended ones are
    // refused either way.
    if (known && statusOf(known) !== (isRenewal ? 1 : 0))
      throw new Refusal(500, '订阅状态已变更')
    const price = planPrice(wanted.subscribeClass, customers.has(user))
    // Points never exceed the price: with 300 points and a price of 200, 200 are used and nothing
    // is left to pay.
    const points = useIntegral ? Math.min(user.info.integral, price) : 0
    // The old invoice serves again if the amount is the same, or if it can't be closed any more.
    // Closing is tried only when the amount differs.
    if (known && !isRenewal && (known.invoice.amount === price - points || !payments.close(known.invoice)))
      return known.invoice

    const id = known?.id ?? ++lastId
    const invoice = payments.open({ kind: 'subscribe', user, amount: price - points, onPaid: (paid) => {
      const watch = get(user, id)
      // A renewal adds to the old end: 5 days left and a plan of 30 make 35. A first payment
      // counts from now.
      const end = (watch.end ?? clock.now()) + plans[wanted.subscribeClass].days * day
      // Points are booked on payment, so an abandoned order costs none.
      ledger.book({ user, orderNo: paid.orderNo, account: 'points', amount: -points, category: 'payment', title: '关键词订阅' })
      customers.add(user)
      Object.assign(watch, { wanted, invoice: paid, start: watch.start ?? clock.now(), end })
      if (!isRenewal)
        findGoods(watch)
    } })
    clock.after(payWindow, () => payments.close(invoice))
    // A renewal leaves the watch's paid invoice in place until the new one is paid. Otherwise a
    // renewal left to lapse would make a running watch read as cancelled.
    if (!known)
      watches.unshift({ id, user, wanted, invoice, isCancelled: false, suspend: false, updateNum: 0 })
    else if (!isRenewal)
      known.invoice = invoice
    return invoice
  }

  function removePushes(isGone: (push: Push) => boolean) {
    pushes = pushes.filter(push => !isGone(push))
  }

  function remove(watch: KeywordWatch, withPushes: boolean) {
    payments.close(watch.invoice)
    // Needed although the watch leaves the list: pushes already planned still hold it and ask for
    // its status.
    watch.isCancelled = true
    watches = watches.filter(other => other !== watch)
    removePushes(push => withPushes && push.watch === watch)
  }

  /** One that ran for a month and has ended, and one that is running. They are older than the ledger, so nothing is booked. */
  function addDemo(user: User) {
    const goods = products.search({ site: 'mercari' })
    // With 30 days each, the first ended ten days ago and the second has 28 left.
    for (const [offer, age] of [[goods.at(-1)!, 40], [goods[0], 2]] as const) {
      const { shelf, department, category } = placeOf(offer.kind)
      const start = clock.now() - age * day
      const wanted = { keywords: [shelf.name[0], offer.brand].filter(Boolean), firstCateId: department, secondCateId: age > 30 ? category : null, subscribeStartPrice: 300, subscribeEndPrice: 90_000, subscribeClass: 2 }
      const invoice: Invoice = { orderNo: `subscribe${start}`, kind: 'subscribe', user, amount: plans[2].price, created: start, state: 'paid' }
      watches.unshift({ id: ++lastId, user, wanted, invoice, start, end: start + 30 * day, isCancelled: false, suspend: false, updateNum: 0 })
      // `unshift` has just put the new watch in front, so `watches[0]` is the one meant.
      clock.during(start, () => findGoods(watches[0]))
    }
    customers.add(user)
  }

  return { customers, of, get, statusOf, order, remove, removePushes, addDemo, pushesOf: (user: User) => pushes.filter(({ watch }) => watch.user === user) }
}
