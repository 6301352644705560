/*
 * Fills a cart through the ordinary `carts.add` and then alters some lines in place, since `add`
 * refuses whatever can't be bought. The offers come from `take`, which doesn't hand out the same
 * one twice. The help-buy list is written straight to the user.
 */
import type { Offer } from '../offer'
import type { Products } from '../products'
import type { User } from '../users'
import type { Carts } from './carts'
import type { BuiltInSite } from '@/domain/sites/site'
import { toYuan } from '../money'
import { lineOf, obstacleOf } from './lines'

/** A cart of several sites and shops with one of everything that can happen to a line, and a help-buy list. */
export function addDemoCart(carts: Carts, products: Products, user: User) {
  const taken = new Set<Offer>()

  /** From the end of a site's list, where pictures and tests seldom look. */
  function take(site: BuiltInSite, wish: (offer: Offer) => unknown = () => true): Offer {
    const offer = products.search({ site }).reverse().find(offer =>
      !taken.has(offer) && offer.price > 0 && offer.pictures.length > 0 && !offer.auction && !offer.ownCallOnly && !obstacleOf(lineOf(offer)) && wish(offer))!
    taken.add(offer)
    return offer
  }
  const add = (offer: Offer, wish?: Parameters<typeof lineOf>[1]) => carts.add(user, lineOf(offer, wish))
  const hasChoice = ({ variants }: Offer) => variants.filter(({ stock }) => stock > 2).length > 1 && variants[0].stock > 2

  // An offer that is gone can't be added, so a good one is added and its line is then overwritten
  // with this one's.
  const gone = products.search({ site: 'RAKUMA' }).find(({ refused }) => refused === 'gone')!
  Object.assign(add(take('RAKUMA')), lineOf(gone))

  const withdrawn = add(take('ZOZOTOWN', hasChoice))
  // An equal copy is no longer the offer's own variant, since variants are told apart by identity.
  withdrawn.source.variant = { ...withdrawn.source.variant }

  add(take('SURUGA'), { photo: { photoSamplesServiceType: 3, isUnpack: false } })
  const shop = take('RAKUTEN', hasChoice)
  add(shop, { count: 2 })
  // Only the line's price rises, not the offer's, so today's price is 300 below the one last seen.
  add(take('mercari', ({ price }) => price < 3000)).price += 300
  // Taken before its neighbour, so that the search for the same seller has to find another offer.
  const cheap = take('mercari', ({ price }) => price < 2500)
  add(take('mercari', ({ seller }) => seller === cheap.seller))
  add(cheap)

  user.agentList = [take('ANIMATE'), take('ANIMATE'), take('MAGI')].map(({ site, title, pictures, url, price, variants }, place) => ({
    id: 8001 + place,
    originSite: site === 'MAGI' ? 'NEWORIGINSITE' : site,
    originSiteImage: '',
    externalProductUrl: url,
    productName: title,
    image: pictures[0],
    attrValue: variants[0].values.join(),
    price,
    convertPrice: toYuan(price),
    number: 1,
    payPostage: 500,
    linkedFee: 200,
    remarks: '',
    isNew: 1,
  }))
}
