/** The marketplaces that the client knows from home, as the site list spells them. The service describes all others. */
export const builtInSites = [
  'mercari',
  'YAHOO-AUCTIONS',
  'RAKUMA',
  'PAYPAY',
  'RAKUTEN',
  'SURUGA',
  'ANIMATE',
  'SELFSTORE',
  'ZOZOTOWN',
  'BUNJANG',
  'MAGI',
  'AMAZON',
] as const

export type BuiltInSite = typeof builtInSites[number]

/** Sites from before the service could describe one, as they are written exactly. */
const oldSites = ['YAHOO-AUCTIONS', 'SELFSTORE', 'ANIMATE', 'RAKUTEN', 'SURUGA', 'PAYPAY', 'RAKUMA', 'ZOZOTOWN', 'mercari', 'MERCARI']

export const isNewCartSite = (site: string) => !oldSites.includes(site)

const siteNames: Partial<Record<string, string>> = { 'PAYPAY': 'DIzivavAdiru Fleamarket', 'YAHOO-AUCTIONS': 'DIzivavAdiru Auction' }
const siteNameTexts: Partial<Record<string, string>> = { SELFSTORE: 'common.MONDRELGLOBAL', BUNJANG: 'common.BUNJANG' }

/** What people call a site; `textOf` looks a text of the message catalogue up. */
export const formatCartSiteName = (site: string, textOf = (key: string) => key) =>
  siteNameTexts[site] ? textOf(siteNameTexts[site]) : siteNames[site] ?? site

/** Settings that the service sends as JSON text, at times already parsed. */
export type SiteModule = string | object

/** One marketplace of the site list. */
export interface SiteRecord {
  /** The site key; compared without regard to case. */
  value: string
  headText?: string
  /** The short name. */
  Text?: string
  introduce?: string
  /** What the site picker says of it. */
  introduceTow?: string

  SitePageImgV2?: string
  SitePageImg?: string
  SitePageImgCht?: string
  headImage?: string
  shoppingCartImg?: string
  indexSiteImg?: string
  rightPopupBg?: string
  rightPopupBgTwo?: string
  leftColor?: string
  rightColor?: string
  color?: string

  isHide?: boolean
  isUnderMaintenance?: boolean
  isCouponActive?: boolean
  isTesting?: boolean
  /** Cannot be entered; a notice sends the user elsewhere. */
  goApp?: boolean
  /** Its goods open on the template detail page. */
  isTempSite?: boolean
  /** It has a home page of its own in place of the category page. */
  isTempBasedSite?: boolean
  /** News: marked until the user has looked at its category. */
  isRead?: boolean
  isFreightCalWhenOrdering?: boolean
  productRecommendSwitch?: boolean
  /** It has rules for buying, which the article tells. */
  siteRuleStatus?: boolean
  articleId?: number

  /** A regular expression; a typed goods id that matches it opens the template detail page. */
  ruleToDetail?: string
  searchSwitch?: boolean
  searchSortModule?: SiteModule
  searchFilterModule?: SiteModule
  sellerModule?: SiteModule
  bannerConfig?: SiteModule
  guiseConfig?: SiteModule
  displayKeywordModule?: SiteModule
  guideModule?: SiteModule
  horizontalProductModule?: SiteModule
  verticalProductModule?: SiteModule

  category?: SiteCategory
  /** Only on "purchaseAgent": the id of the category that it closes. */
  siteCategory?: number
}

export interface SiteCategory {
  id: number
  category: string
  /** Ascending. */
  sort: number
  displayArea: { displayAreaEnum: 'SELF' | 'HELP' }[]
}
