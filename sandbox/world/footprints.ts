/*
 * Keeps one list of visits for all users and gives the demo user a history to start with. Adding a
 * visit first removes the same user's earlier one to the same thing, then puts the new one in
 * front, which keeps the list free of repeats and in order without sorting.
 */
import type { Clock } from './clock'
import type { Products } from './products'
import type { User } from './users'
import type { Footprint, NewFootprint } from '@/api/footprints'
import { toYuan } from './money'
import { isSoldOut } from './products'
import { chinaTime, hour } from './time'

/** What users looked at, the newest first and each thing once. */
export function createFootprints(clock: Clock, products: Products, demoUser: User) {
  let visits: { user: User, record: Footprint }[] = []
  let lastId = 0

  const of = (user?: User) => visits.filter(visit => visit.user === user).map(({ record }) => record)

  function remove(user: User, ids: number[]) {
    // The user is checked along with the id, so ids that belong to someone else remove nothing.
    visits = visits.filter(visit => visit.user !== user || !ids.includes(visit.record.id))
  }

  function add(user: User, visit: NewFootprint) {
    const { footprintId, type, name, picture, originSite } = visit
    // Ids and types become strings before the comparison, so 12 and '12' count as the same thing.
    const seen = { footprintId: String(footprintId), type: Number(type) ? '1' as const : '0' as const, originSite }
    const earlier = of(user).filter(other => other.footprintId === seen.footprintId && other.type === seen.type && other.originSite === originSite)
    remove(user, earlier.map(({ id }) => id))
    // Only goods have a price and status. For a seller this is false, and spreading false adds no
    // fields.
    const goods = visit.type === 0 && { price: Number(visit.price).toFixed(2), currency: visit.currency, status: visit.status, isAuction: visit.itemType === 'auction' }
    visits.unshift({ user, record: { id: ++lastId, ...seen, name, picture, date: chinaTime(clock.now()), ...goods } })
  }

  // Up to four offers from each of the four sites, leaving out refused ones.
  const browsed = ['PAYPAY', 'RAKUTEN', 'BUNJANG', 'mercari'].flatMap(site => products.search({ site }).filter(({ refused }) => !refused).slice(-4))
  // Visits lie four hours apart, the oldest added first because add puts each in front. With 16
  // offers they run from 64 hours ago to 4. `during` sets the clock that add reads for the date.
  browsed.forEach((offer, place) => clock.during(clock.now() - (browsed.length - place) * 4 * hour, () => {
    const { id, site: originSite, title, pictures, price, seller } = offer
    const status = isSoldOut(offer) ? 'ITEM_STATUS_SOLD_OUT' : 'ITEM_STATUS_ON_SALE'
    add(demoUser, { footprintId: id, type: 0, originSite, name: title, picture: pictures[0] ?? '', price, convertPrice: toYuan(price), currency: 'JPY', status })
    // Every third offer also leaves a visit to its seller; a seller met again moves to the front.
    if (place % 3 === 0)
      add(demoUser, { footprintId: seller.id, type: 1, originSite, name: seller.name, picture: seller.picture })
  }))

  return { of, add, remove }
}
