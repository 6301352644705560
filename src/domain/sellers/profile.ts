/*
 * Turns the differing seller records of the sites into one profile, a standing and a list of
 * figures. Sites are told apart by their normalised key, so the spelling of `site` doesn't matter.
 * For a template site, `sellerTemplateOf` must first turn the site's record into the template that
 * `figuresOf` and `showsIntroduction` read from `SellerSite`. All functions are pure, and missing
 * fields end in empty texts, zeros or no figures.
 */
import type { ProductSeller } from '../product/product'
import type { SiteExceptions, SiteRecord } from '../sites/site'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'
import { sellerName } from '../goods/sellerCard'
import { isSameSite, normalizeSiteValue } from '../sites/siteList'

/** A seller in the same words on every site, untranslated. */
export interface SellerProfile {
  id: string
  name: string
  introduction: string
  avatar: string
  /** What collections and the browsing history keep. */
  picture: string
  isVerified: boolean
}

/** `askedId` stands in where the site's record names none. */
export function profileOf(site: string, seller: ProductSeller, askedId: string): SellerProfile {
  const { id, shopId, shopName, shopLogo, shopDescription, introduction, photoUrl, photoThumbnailUrl } = seller
  const isVerified = seller.registerSmsConfirmation === 'yes'
  // `||` rather than `??`, so that an empty address also gives way to the next picture.
  const avatar = photoThumbnailUrl || photoUrl || shopLogo || ''
  if (isSameSite(site, 'RAKUTEN'))
    return { id: String(shopId || askedId), name: shopName ?? '', introduction: shopDescription ?? '', avatar: shopLogo || avatar, picture: shopLogo ?? '', isVerified }
  // The avatar prefers the thumbnail, the kept picture the full photo; each falls back on the
  // other.
  return { id: String(id || askedId), name: sellerName(seller), introduction: introduction ?? '', avatar, picture: photoUrl || avatar, isVerified }
}

/**
 * Length decides: 20 to 22 letters or digits in either case. A shorter id, such as one of nine
 * digits, is a person's.
 */
export const isMercariShop = (site: string, id: string) => isSameSite(site, 'mercari') && /^[a-z\d]{20,22}$/i.test(id)

/** What the service lets a site's seller page show. */
export interface SellerTemplate {
  sellerInfoSwitch: boolean
  isShowRating: boolean
  isShowProductCount: boolean
  isShowSellerDes: boolean
}

/**
 * Undefined when the module can't be read or has no item list. `showsIntroduction` takes that as
 * consent, `templateFigures` as a refusal.
 */
export function sellerTemplateOf(site?: Partial<SiteRecord> | null): SellerTemplate | undefined {
  const module = parseJson(site?.sellerModule)
  if (!isRecord(module) || !Array.isArray(module.sellerInfoItemList))
    return undefined
  const items: unknown[] = module.sellerInfoItemList
  return {
    sellerInfoSwitch: Boolean(module.sellerInfoSwitch),
    isShowRating: items.includes('sellerRating'),
    isShowProductCount: items.includes('productCount'),
    isShowSellerDes: items.includes('sellerDescription'),
  }
}

/** The site that a seller's page is on. */
export interface SellerSite {
  site: string
  isTempSite?: boolean
  template?: SellerTemplate
}

/** What stands below the name: a score from 0 to 5, whether the site has verified the seller, or nothing. */
export function standingOf({ site, isTempSite }: SellerSite, { shopScore, starRatingScore }: ProductSeller): { score: string } | 'verification' | undefined {
  // A missing score or one that isn't a number becomes 0, so RAKUTEN and BUNJANG then show "0.0".
  const value = Number(shopScore || starRatingScore) || 0
  // Only whole numbers are padded: 4 gives "4.0", 4.62 stays "4.62".
  const stars = { score: Number.isInteger(value) ? value.toFixed(1) : String(value) }
  if (isSameSite(site, 'RAKUTEN') || isSameSite(site, 'BUNJANG'))
    return stars
  if (isSameSite(site, 'YAHOO-AUCTIONS'))
    return undefined
  // Unlike the two sites above, these show nothing without a star rating instead of a zero score.
  if (isSameSite(site, 'AMAZON') || isTempSite)
    return starRatingScore ? stars : undefined
  return 'verification'
}

/**
 * Only an explicit false hides it, so a site without a template shows its introduction.
 */
export const showsIntroduction = ({ site, template }: SellerSite) => !isSameSite(site, 'PAYPAY') && template?.isShowSellerDes !== false

/** All but the count of goods lead to the reviews. */
export interface Figure { kind: 'goods' | 'good' | 'bad' | 'reviews', count: number }

const figure = (kind: Figure['kind'], count?: number | null): Figure => ({ kind, count: count ?? 0 })

/**
 * Goods are left out at 0. A total of reviews takes the place of good and bad: with 12 ratings and
 * 90 good ones, only "reviews 12" appears.
 */
function templateFigures({ numSellItems, numRatings, ratings }: ProductSeller, template?: SellerTemplate): Figure[] {
  if (!template?.sellerInfoSwitch)
    return []
  const goods = template.isShowProductCount && numSellItems ? [figure('goods', numSellItems)] : []
  if (!template.isShowRating)
    return goods
  if (numRatings)
    return [...goods, figure('reviews', numRatings)]
  // One of the two counts is enough, and 0 is a count: `{ bad: 3 }` gives good 0 and bad 3.
  const isRated = typeof (ratings?.good ?? ratings?.bad) === 'number'
  return isRated ? [...goods, figure('good', ratings?.good), figure('bad', ratings?.bad)] : goods
}

export function figuresOf({ site, isTempSite, template }: SellerSite, seller: ProductSeller): Figure[] {
  // Comes before the table, so a site listed there still follows its template once it is marked as
  // a template site.
  if (isTempSite)
    return templateFigures(seller, template)
  const { numSellItems, ratings } = seller
  // The sites name these counts differently; `??` keeps a real 0 from being replaced by the next
  // field.
  const good = figure('good', ratings?.good ?? seller.favorableCommentCount)
  const bad = figure('bad', ratings?.bad ?? seller.dadCount ?? seller.ratingsBad)
  const reviewed = [figure('goods', numSellItems), figure('reviews', seller.numRatings)]
  const bySite: SiteExceptions<Figure[]> = {
    'MERCARI': [figure('goods', numSellItems), good, bad],
    // The service fills these two fields the other way round for this site.
    'YAHOO-AUCTIONS': [figure('goods', ratings?.good), figure('good', numSellItems), bad],
    'PAYPAY': [figure('goods', numSellItems), figure('good', ratings?.good), bad],
    'RAKUMA': [figure('goods', numSellItems ?? seller.number), good, bad],
    'RAKUTEN': [figure('goods', seller.shopItemNum), figure('reviews', seller.numReviews)],
    'AMAZON': reviewed,
    'BUNJANG': reviewed,
    'MAGI': [figure('good', ratings?.good), bad],
  }
  // The table's keys are upper case, hence the normalising; a site without a line has no figures.
  return bySite[normalizeSiteValue(site)] ?? []
}
