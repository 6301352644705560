import type { ProductSeller } from '../product/product'
import type { Goods } from './goods'
import { showsOn } from '../sites/traits'
import { amountOf } from './amounts'

/** A figure about a seller, and the kind of his pages that it leads to. */
export interface SellerCount {
  label: 'common.commodityNum' | 'common.gStore' | 'common.bStore' | 'common.evaluate' | 'rakuten.reviewNum'
  /** Absent while it isn't known. */
  number?: number
  kind?: 'good' | 'comment' | 'band'
}

export interface SellerCard {
  avatar: string
  name: string
  /** 0 to 5. */
  stars?: number
  score?: string
  /** Only where there are no stars to go by. */
  isVerified?: boolean
  /** The one figure beside the rating. */
  link?: SellerCount
  /** The row of figures, for sellers who have no such link. */
  counts: SellerCount[]
  /** The site doesn't tell who he is, so he can't be visited or followed. */
  hasNoPage?: boolean
}

/** A figure that is missing. Mercari's products name their seller alone: the rest is looked up, and not known until then. */
const missing = ({ site }: Goods) => site === 'MERCARI' ? undefined : 0

export const sellerName = (seller: ProductSeller) => seller.name || seller.sellerName || seller.nickname || seller.shopName || ''

export const sellerAvatar = ({ isMercariShops }: Goods, seller: ProductSeller): string =>
  (isMercariShops && seller.photoUrl) || seller.photoThumbnailUrl || seller.sellerAvatar || seller.image?.url || seller.shopImage || seller.shopLogo || ''

function ratingOf({ site }: Goods, seller: ProductSeller): Pick<SellerCard, 'stars' | 'score' | 'isVerified'> {
  const [shopScore, starScore] = [amountOf(seller.shopScore), amountOf(seller.starRatingScore)]
  if (site === 'RAKUTEN' || site === 'BUNJANG')
    return { stars: shopScore || starScore || 0, score: site === 'BUNJANG' && starScore ? starScore.toFixed(1) : shopScore?.toString() }
  if (site === 'YAHOO-AUCTIONS')
    return { stars: starScore || undefined }
  if (site === 'MERCARI' && seller.registerSmsConfirmation === undefined)
    return {}
  return { isVerified: seller.registerSmsConfirmation === 'yes' }
}

function linkOf(goods: Goods, seller: ProductSeller): SellerCount | undefined {
  const { site, isMercariShops } = goods
  if (isMercariShops)
    return { label: 'common.commodityNum', number: seller.numSellItems ?? missing(goods), kind: 'good' }
  const links: Partial<Record<string, SellerCount>> = {
    'RAKUTEN': { label: 'rakuten.reviewNum', number: seller.numReviews ?? seller.numRatings, kind: 'comment' },
    'BUNJANG': { label: 'common.commodityNum', number: seller.numSellItems },
    'PAYPAY': { label: 'common.evaluate', number: seller.rating?.total ?? 0, kind: 'comment' },
    'YAHOO-AUCTIONS': { label: 'common.gStore', number: seller.sellerRatingCount ?? 0, kind: 'comment' },
  }
  return links[site]
}

function countsOf(goods: Goods, seller: ProductSeller): SellerCount[] {
  const { site, isMercariShops } = goods
  const bad: SellerCount = { label: 'common.bStore', number: seller.ratings?.bad ?? seller.dadCount ?? seller.ratingsBad ?? missing(goods), kind: 'band' }
  if (site === 'MAGI')
    return [{ label: 'common.gStore', number: seller.ratingsGood ?? 0, kind: 'comment' }, bad]
  if (isMercariShops || (site !== 'MERCARI' && site !== 'RAKUMA'))
    return []
  return [
    { label: 'common.commodityNum', number: seller.numSellItems ?? seller.number ?? missing(goods), kind: 'good' },
    { label: 'common.gStore', number: seller.ratings?.good ?? seller.favorableCommentCount ?? missing(goods), kind: 'comment' },
    bad,
  ]
}

/** What the page of a product tells of its seller; nothing on the sites that have none. */
export function sellerCardOf(goods: Goods, seller: ProductSeller): SellerCard | undefined {
  if (!showsOn(goods.site, 'seller'))
    return undefined
  return {
    avatar: sellerAvatar(goods, seller),
    name: sellerName(seller),
    ...ratingOf(goods, seller),
    link: linkOf(goods, seller),
    counts: countsOf(goods, seller),
  }
}

/** What the tab about the seller says; absent when there is no such tab. */
export const sellerIntroduction = ({ site, storeInfo }: Goods, { introduction, title }: ProductSeller): string | undefined =>
  introduction || title || (site === 'SELFSTORE' ? storeInfo : undefined)
