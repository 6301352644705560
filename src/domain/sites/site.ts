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

/**
 * A site's key in upper case, which only `normalizeSiteValue` makes. All rules and tables know a site by it. The service
 * itself spells a site as it likes, "mercari" here and "MERCARI" there, and is sent the spelling of the record at hand.
 */
export type SiteCode = Uppercase<string>

/**
 * A value for each marketplace above, by its code: so the compiler asks for a new one wherever there is a
 * table. `Without` names those that have none on purpose. Sites that the service describes may have a line, too.
 */
export type BySite<Value, Without extends BuiltInSite = never>
  = Record<Uppercase<Exclude<BuiltInSite, Without>>, Value> & Partial<Record<SiteCode, Value>>

/** A value for those marketplaces that differ from what all others have, which stands where the table is read. */
export type SiteExceptions<Value> = Partial<Record<SiteCode, Value>>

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
