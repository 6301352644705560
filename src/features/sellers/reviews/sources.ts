/*
 * Fetches a page of a seller's reviews and brings the sites' different answers into one shape. The
 * site value picks a source from the table, with the unified one as fallback. Sources whose answer
 * holds profile and reviews together can pass it to fromMarket; others build the page themselves
 * because they add fields or combine two calls. Each review goes through reviewOf in either case.
 */
import type { SellerPage, SellerReview } from '@/api/sellers'
import type { ProductSeller } from '@/domain/product/product'
import type { SiteExceptions } from '@/domain/sites/site'
import * as api from '@/api/sellers'
import { isSameSite, normalizeSiteValue } from '@/domain/sites/siteList'
import { formatDate } from '@/utils/phoneTime'

export interface Review {
  avatar?: string
  nickname: string
  comment: string
  time: string
  /** "seller" when the seller sold; only on Mercari. */
  subject?: string
  /** Only on Bunjang. */
  rating?: number
}

export interface ReviewPage {
  list: Review[]
  hasMore: boolean
  seller?: ProductSeller
}

type Source = (id: string, site: string, page: number) => Promise<ReviewPage>

/**
 * The cap that fromMarket puts on a list: of 130 reviews the first 100 remain. Mercari, Bunjang
 * and Amazon reviews don't pass through it.
 */
const mostReviews = 100

/**
 * The service counts in seconds and formatDate gets milliseconds: 1700000000 becomes
 * 1700000000000. A missing or zero time gives an empty string instead of a day in 1970.
 */
const timeOf = ({ created }: SellerReview, isDateOnly: boolean) => created ? formatDate(created * 1000, isDateOnly) : ''
const dateOf = (review: SellerReview) => timeOf(review, true)
const dateAndTimeOf = (review: SellerReview) => timeOf(review, false)

/**
 * The time comes in ready-made because sites differ in it: a date, a date with the time, a text of
 * their own, or nothing.
 */
const reviewOf = ({ user, message }: SellerReview, time: string): Review =>
  ({ avatar: user?.photoThumbnailUrl, nickname: user?.name ?? '', comment: message ?? '', time })

function fromMarket({ userProfile, reviews }: SellerPage, time: (review: SellerReview) => string): ReviewPage {
  return { seller: userProfile ?? {}, list: (reviews ?? []).slice(0, mostReviews).map(review => reviewOf(review, time(review))), hasMore: false }
}

/**
 * Serves several sites of the table, but keeps the subject only when the site is Mercari itself.
 */
const mercari: Source = async (userId, site) => {
  const { userProfile, reviews } = await api.getMercariUserInfo({ userId, status: 'on_sale', pageId: '', page: 1 })
  const list = (reviews ?? []).map(review => ({ ...reviewOf(review, dateAndTimeOf(review)), subject: isSameSite(site, 'mercari') ? review.subject : undefined }))
  return { seller: userProfile ?? {}, list, hasMore: false }
}

const unified: Source = async (userId, originSite) => fromMarket(await api.getUnifiedSellerUserInfo({ userId, originSite }), dateAndTimeOf)

const sources: SiteExceptions<Source> = {
  'MERCARI': mercari,
  'SURUGA': mercari,
  'ANIMATE': mercari,
  'SELFSTORE': mercari,
  'ZOZOTOWN': mercari,
  'PAYPAY': async id => fromMarket(await api.PaypayUserInfo(id), dateAndTimeOf),
  'YAHOO-AUCTIONS': async id => fromMarket(await api.getYahooseller(id), () => ''),

  'RAKUMA': async (id) => {
    const answer = await api.rakumaSellerInfo(id)
    return fromMarket({ ...answer, userProfile: { ...answer.userProfile, id: answer.sellerId } }, dateOf)
  },

  'RAKUTEN': async (sid) => {
    const { object: shop } = await api.getRakutenSearchShop({ sid, page: 1, limit: 45, toTranslate: 0 })
    // Has to wait for the shop, whose reviewUrl says which reviews to fetch.
    const { object } = await api.getShopReviews({ reviewUrl: shop?.reviewUrl ?? '', page: 1, limit: 45 })
    const page = fromMarket({ userProfile: shop, reviews: object?.reviews }, dateOf)
    return { ...page, list: page.list.map(review => ({ ...review, avatar: undefined })) }
  },

  'BUNJANG': async (sellerId, originSite) => {
    const seller = await api.getCustomMallSeller({ sellerId, originSite }) ?? {}
    const reviews = await api.getCustomMallSellerReviews({ sellerId, originSite }) ?? []
    // The avatar after the spread replaces the one from reviewOf and prefers photoUrl. A rating
    // that is missing or no number becomes 0.
    const list = reviews.map(review => ({
      ...reviewOf(review, review.reviewTime ?? ''),
      avatar: review.user?.photoUrl || review.user?.photoThumbnailUrl,
      rating: Number(review.userRating) || 0,
    }))
    return { seller, list, hasMore: false }
  },

  'AMAZON': async (userId, originSite, page) => {
    // The seller is asked for with page 1 only, and a failure there is swallowed so that the
    // reviews still show. A failure of the reviews rejects the whole page.
    const [reviews, about] = await Promise.all([
      api.getAmazonSellerComment({ userId, originSite, page }),
      page === 1 ? api.getUnifiedSellerUserInfo({ userId, originSite }).catch(() => undefined) : undefined,
    ])
    const list = (reviews ?? []).map(review => reviewOf(review, dateOf(review)))
    // A single review is enough to promise another page, so the list ends only once an empty page
    // has come.
    return { seller: about?.userProfile, list, hasMore: list.length > 0 }
  },
}

/** A seller's reviews, from any site. Only Amazon has more than one page of them. */
export const getReviewPage: Source = (id, site, page) => (sources[normalizeSiteValue(site)] ?? unified)(id, site, page)
