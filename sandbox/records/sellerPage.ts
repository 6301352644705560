/*
 * Makes the parts of a seller's page: the profile, the goods and the reviews. The profile widens
 * what a product's page tells about the seller, the goods are cut down from the listing's record,
 * and the reviews are made up from a few fixed texts and writers, counted back from the given
 * time.
 */
import type { Offer } from '../world/offer'
import type { Seller } from '../world/sellers'
import type { Text } from '../world/translation'
import type { SellerProduct, SellerReview } from '@/api/sellers'
import type { ProductSeller } from '@/domain/product/product'
import { diceOf } from '../pictures/kit/dice'
import { dayOf, hour } from '../world/time'
import { say } from '../world/translation'
import { listed } from './listed'
import { sellerOf } from './seller'

/** A seller's own page tells more than that of a product. */
export function sellerPageProfile(goods: Offer[]): ProductSeller {
  // The first offer speaks for the seller and the site, so `goods` must not be empty and should
  // belong to one seller.
  const [{ site, seller: { good, normal, bad, about, verified } }] = goods
  const counted = site === 'YAHOO-AUCTIONS' ? { numSellItems: good, ratings: { good: goods.length, bad } } : { numSellItems: goods.length, ratings: { good, normal, bad } }
  // The page's own counts follow `sellerOf` to override its fields of the same name. Where a site
  // has no seller record, the spread adds nothing and these fields stand alone.
  return { ...sellerOf(goods[0], goods.length), ...counted, numRatings: good + normal + bad, shopDescription: about, registerSmsConfirmation: verified ? 'yes' : 'no' }
}

export function sellerProduct(offer: Offer): SellerProduct {
  // The listing's `offer` is renamed because the parameter already has that name.
  const { price, saleStatus, auctionsPrice, offer: bids, rest } = listed(offer)
  return { id: offer.id, pagerId: String(offer.number), name: offer.title, thumbnails: [...offer.pictures], price, saleStatus, auctionsPrice, offer: bids, rest }
}

const praise: readonly Text[] = [
  ['この度はありがとうございました。また機会がありましたらよろしくお願いします。', '这次非常感谢，期待下次再交易。'],
  ['とても丁寧な梱包で、説明通りの綺麗なお品でした。', '包装非常仔细，东西和描述一样干净。'],
  ['すぐに発送していただき、安心してお取引できました。', '发货很快，交易很放心。'],
  ['ずっと探していたので嬉しいです。大切にします！', '找了很久，很开心，会好好珍惜！'],
]
const koreanPraise: readonly Text[] = [['배송이 빠르고 포장도 꼼꼼해요.', '发货快，包装也很仔细。'], ['상태가 설명과 같아요. 감사합니다!', '成色和描述一致，谢谢！']]
/**
 * The place in this list also makes the writer's id and portrait, so one name keeps the same face
 * in all reviews; a new name needs a picture at its place plus 9.
 */
const writers = ['こむぎ', 'ryo', 'さといも', 'm_m', 'しろくま', 'はな']

export function sellerReviews({ id, good }: Seller, site: string, now: number): SellerReview[] {
  const dice = diceOf('seller reviews', Number(id))
  const words = site === 'BUNJANG' ? koreanPraise : praise
  // No more reviews than good ratings, and 14 at most. Texts are taken in turn, so with four of
  // them the fifth review repeats the first.
  return Array.from({ length: Math.min(good, 14) }, (_, place) => {
    const writer = dice.between(0, writers.length - 1)
    // Reviews lie 31 hours apart with the newest first: the first is 31 hours old, the second 62.
    const time = now - (place + 1) * 31 * hour
    // `created` is in seconds, whereas `now` is in milliseconds. Halving a draw from 8 to 10 gives
    // ratings of 4, 4.5 or 5.
    return {
      user: { id: String(800_000 + writer), name: writers[writer], photoThumbnailUrl: `/pictures/people/${writer + 9}.svg` },
      subject: dice.chance(0.8) ? 'seller' : 'buyer',
      message: say(words[place % words.length]),
      created: Math.floor(time / 1000),
      reviewTime: dayOf(time),
      userRating: dice.between(8, 10) / 2,
    }
  })
}
