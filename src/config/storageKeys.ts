import type { AppPlatform } from './build'

/** The JSON text of a record or list. */
type Json = string
type Yes = 'yes'
type Done = 'true'

export type NetworkLine = '1' | '2' | '3'
export type TransferLine = 'a' | 'b'
export type FunnelKey = `gsChain${string}${'Context' | 'Source' | 'Identity'}`
/** The key of a site, where it is a storage key all by itself. */
export type SiteStorageKey = string & { readonly isSite: true }
/** What an older goods list keeps of the choices of its filters. */
export type OptionListKey = `mercari${'ColorList' | `Brand${1 | 2 | 3 | 4}`}` | `ZOZOTOWN${'ColorList' | 'Brand'}` | `PAYPAY${'Color' | 'Brands'}` | 'RAKUMABrand' | `ANIMATE${'voiceActor' | 'cartoon'}`

export const CART_ENTRY_STORAGE_KEY = 'gsChain:cart:entry'

/**
 * Everything that the client keeps in storage, by key, as it lies there. Subsystems tell one another much
 * through storage, so this list is where to look before a key is added, read or given another meaning.
 */
export interface StoredValues extends Record<OptionListKey, object> {
  // The build, and where it talks to
  Zorvik_appPlatform: AppPlatform
  /** Set when a developer chose another platform: starting then leaves it alone. */
  Zorvik_appPlatform_r: number
  Zorvik_appVersion: number
  adProType: string
  /** Set when a developer chose another store, or none. */
  adProType_r: number
  network_line_mode: NetworkLine
  transfer_line_mode: TransferLine
  /** An API host that goes before the network line. */
  debug_diy_envApi: string
  /** Whether calls ask for the gray release. */
  debug_gray_switch: '0' | '1'

  // The statistics
  global_stat_project_key: string
  global_stat_report_channel: string
  global_stat_release_notes: string
  global_stat_report_user_id: string
  /** What tells this installation to the statistics. */
  global_stat_device_key: string
  /** The visit, and when it was last alive. */
  global_stat_session_key: string
  global_stat_session_time: number
  /** Records that wait for their upload, joined by "^~", in a ring of slots, and the slot that is being filled. */
  global_stat_collect_data_v7: string
  [moreRecords: `global_stat_collect_data_v7_${number}`]: string
  global_stat_collect_slot: number

  // The developer tools
  /** What they recorded. */
  [records: `devTools_cache_${string}`]: Json
  /** The `uid` of whom they tell. */
  recordsOwner: string
  /** What was run on their page, the newest first. */
  devTools_codeHistory: string[]
  /** Whether the bubble of the developer tools shows, and where it was left. */
  isShowDevBubble: 'yes' | 'no'
  devTools_tagConfig: { x: number, y: number }
  /** Consoles drawn over the pages. */
  devTools_webConsole: Yes
  devTools_otherWebConsole: Yes
  /** How slow, and how often broken (in percent), the network is made to look. */
  devtools_uniResLimitType: string
  devtools_uniResTimeout: number | string

  /** The pages that the client's browser has loaded, the newest first. */
  webview_logs_loaded: { time: number, data: string, title: string }[]

  // Texts
  Zorvik_language_name: string
  lang: string
  /** The corrections of texts that the service told last, and their version. */
  Zorvik_language_data: object
  Zorvik_language_version: number
  /** Whether a developer wants the texts of the build alone. */
  dev_useLocalLanguage: 0 | 1

  // What calls tell about the client
  Zorvik_client_id: string
  origin_channel: string
  /** The invitation that brought the user here. */
  inviteCode: string
  AfUserId: string
  ios_idfa: string
  /** What tells this Android phone to advertisers; "none" when it was asked and has nothing. */
  mobile_oaid: string
  mobile_imei: string

  // The user
  LOGIN_STATUS_TOKEN: string
  /** When the login ends, in seconds; absent when it doesn't. */
  EXPIRES_TIME: number
  UID: string | number
  USER_INFO: Json
  OPEN_ID: string
  loginType: string | number
  /** The page to return to after the login. */
  login_back_url: string
  /** The web page to return to after the login, and when that was asked for. */
  HOST_LOGIN_REOPEN: Json
  roution_authorize_state: string
  /** A login that a developer borrowed, and when. */
  temp_login_token: { token: string, time: number }
  /** The review account that this phone has picked. */
  temp_ios_u: string
  /** What Google has to bring back from a sign-in that began here. */
  google_oauth_state: string
  /** The confirmed age, until when it holds in milliseconds. */
  isMinorReminder: { status: boolean, expiration: number }
  /** The id of the inviter. */
  spread: number | string

  // The user centre
  /** Its menu, its banners and its notices as the service last told them. */
  user_menus: object[]
  user_banners: object[]
  user_notices: object[]
  /** Height by width of the banners that last stood in a place. */
  [bannerShape: `banner_shape_${string}`]: number

  // The member centres
  /** The `uid` of whom the next three tell; they outlive a logout. */
  userVipOwner: number
  userVipInfo: { grade: number, experience: number, integral: number, medal: number }
  /** The grade at the last reward, and those that were celebrated. */
  userLastGrade: number
  shownUpgradeGrades: number[]

  // What the shared state remembers
  SiteValue: string
  Zorvik_origin_site_list_cache: { data: { value: string }[], timestamp: number }
  QUICK_BUY_CONFIG: Json
  exchangeRateFrontResp: Json
  chatUrl: string
  popUpsConfig: Json
  newsUnreadNum: number
  newGrade: number
  creditCardShow: boolean
  Zorvik_vuex_setting: Json
  Zorvik_vuex_setting_v6: Done
  Zorvik_vuex_notice: Json
  search: Json
  vipStore: Json
  checkInSkin: Json
  /** The rules of the check-in game, on their way to the page that shows them. */
  sign_ruleArticle: string
  /** The user wants to join the ranking, as soon as he is logged in. */
  gxhd_climbing_toJoin: number
  [heardOfRankPrize: `gxhd_${string}`]: number
  [invitedToRankingOnDay: `pay_gxhd_${string}`]: number

  // Start and return
  theme: string
  /** The advertisement that led here; the times are in milliseconds. */
  adKey: { adId: string, adSource: string, IMP: string, expiration: number }
  adReportSuccess: Done
  /** How far it is known which click brought this installation, and which of its conversions were sent. */
  ad_attribution_state: object
  xhs_reported_register: true
  xhs_reported_pay: true
  /** Another id of iPhones for advertisers, where a plugin of the package leaves one. */
  mobile_caid_md5: string
  ios_caid_md5: string
  ios_lastCheckLanguageUpdate: number
  Zorvik_appLastHide: number
  Zorvik_ZhuoyiTongcheckInstalled: boolean
  appPrivacyDialogShow: Yes
  obtainCountryCode: { list: object[], threeDaysLater: number }
  [updateNoticeSeen: `appVersion_update_${string}`]: Yes
  [updateDeclined: `appUpdate_optional_skip_${string}`]: Yes

  // Notices on the phone
  /** What the push service knows this installation by. */
  pushRegisterID: string
  push_firstStartYes: Yes
  /** In a browser: the user has stopped their delivery. */
  pushStopped: boolean
  /** When the client last looked whether it may show notices, in milliseconds. */
  pushLastCheckTime: number

  // Goods links that users copy elsewhere
  /** Set at the first start, which leaves the clipboard alone. */
  canUseClipBoardAnalysis: 1
  /** The goods link that was last offered, or copied in the client; absent when something else was copied since. */
  lastSetClipBoardData: string
  /** On its way to the dialog that offers it. */
  lastClipboardGoodsInfo: object

  // What the phone allows
  [refusedForGood: `permission_${string}`]: 'denied'
  /** Where it was when the pickup stores were first listed. */
  user_longitude: number
  user_latitude: number

  // The opening advertisement
  Zorvik_openScreenCacheData: object[]
  Zorvik_openScreenLocalImages: string[]
  Zorvik_openScreenLocalImage: string
  Zorvik_openScreenShownMap: Json
  Zorvik_openScreenLastShowTs: number

  // The home page
  /** A link that waits for the login. */
  Zorvik_pendingLoginJump: { item: object, pageReport: string, fromRoute: string, ts: number }
  noticeCache: { token: string, lastShowTime: string }
  anniversaryPopupInfo: { showTime: number, isClosed: boolean }
  [measuredHighlights: `guide_hl_${string}`]: object
  indexScrollDebug: boolean | string
  indexScrollSyncInterval: number
  imgHost: string

  // What users do, for the statistics
  /** What a funnel remembers of the way that brought the user here. */
  [funnelContext: FunnelKey]: object
  /** By which icon of a product's page the cart was opened. */
  [CART_ENTRY_STORAGE_KEY]: string

  /** The chain that began with a product recommended after a payment. */
  payResultGoodsFunnelContext: object
  /** What was bought with the last paid subscription, and the results of such orders that have been reported. */
  subscribeResultTrackContext: { orderNo: string, 订阅分类: string, 订阅时长: number }
  subscribeResultTrackReported: string[]

  // The page of a product
  /** The AI's translation of it that the user has rated. */
  [ratedTranslation: `goods-${string}`]: string
  /** Its `ReportedGoods`, for the page on which users report it. */
  reportObj: object

  // Finding goods
  /** The sites whose news the user has seen on the sites tab. */
  siteCategoryReadStatus: string[]
  /** The category that the category page opens with next time. */
  goods_cate_catogryId: number | string
  /** The words that were searched for, newest first. */
  searchHistoryList: { id: number, keyword: string }[] | ''
  /** A keyword on its way from the search within a shop to the page below it. */
  searchKeywordFromSearchPage: { keyword: string, timestamp: number, isReset: boolean, sourceRoute: string }
  /** How a site was last filtered and sorted in the two older goods lists, an entry for each of them. */
  [siteFilterRecord: SiteStorageKey]: Record<string, unknown>
  [navSelection: `${string}_nav_selection`]: Record<string, unknown>
  /** How the search on all sites was last sorted. */
  goods_selector_state: { selectindex: number, pricesort?: number }

  /** The libraries of the fast search, and the versions that they are of. */
  brandList: Json
  brandList_key: string
  searchList: Json
  searchList_key: string
  /** The brands that the user tapped there, the newest first. */
  brandSearchHistoryData: { name: string, sub: string }[]

  // Searching by a picture
  /** Where the chosen picture lies, and where it came from. */
  imageSearchGetImage: string
  imageSearchSourceType: 'album' | 'camera' | '商品图片'
  /** How the search by photo sorts and filters: on each of its tabs, and for users of other areas. */
  siteList: Json
  imageSearchWhere: Json
  selfStoreCategoryList: object[]
  /** The user knows why the album or the camera is opened. */
  get_jurisdiction_album: 1
  get_jurisdiction_camera: 1

  // Carts and orders
  /** Which list the cart is to show next: true for what the user has others buy. The cart takes it away as it reads it. */
  isCartShowPLR: boolean
  /** Whether the user could last claim coupons there. */
  cart_has_coupons: boolean
  DIY_shopping_cart_selectList: object[]
  DIY_shopping_cart_deleteList: object[]
  DIY_shopping_cart_selectedIds: (string | number)[]
  DIY_shopping_cart_deleteIds: (string | number)[]
  HELP_BUY_shopping_cart_selectList: object[]
  HELP_BUY_shopping_cart_deleteList: object[]
  HELP_BUY_shopping_cart_selectedIds: (string | number)[]
  HELP_BUY_shopping_cart_deleteIds: (string | number)[]
  Zorvik_user_GoodsCart: object
  checkNoticeStatus_orderconfirm: boolean
  warning_tip_timestamp: { timestamp: number, userCode?: string }
  bunjang_warning_tip_timestamp: { timestamp: number, userCode?: string }
  /** An order has changed since the order list was loaded. */
  showorder: boolean
  /** The order for which a photo service is being bought: its number and status, and its first line. */
  serviceItem: { id: string, status: number, originSite?: string }
  currentWarehouse: string
  selectValue: string

  // The days, as "2026-01-31", on which the auction centre doesn't ask again
  auctionCancelNoTipsDate: string
  auctionBidNowNoTipsDate: string

  /** Where the freight calculator last sent from: 1 Japan, 2 Korea. */
  calculateTab: 1 | 2

  // Biometric payment on this device, by user id
  [isOn: `bioPayEnabled:${string}`]: boolean
  [credentialId: `bioPayCredential:${string}`]: string
  /** It has been offered after a payment. */
  [wasOffered: `bioGuideShown:${string}`]: true

  // Payments under way
  /** For the page that shows JKO Pay's code, which holds until `qrTimeout`, in seconds. */
  streetPayment: { qrImg: string, paymentAmount: number, qrTimeout: number, orderNo: string }
  /** The page on which the bank checks a card; it goes when the result page opens, and at the next start. */
  cardPayData: { cardPayToken: string, orderNo: string, cardPayHtmlKey: string }
  /** What earlier versions kept of cards in the clear; it goes at the start. */
  cardHistory: unknown
  /** What Alipay's way back may leave out. */
  alipayReturnParams: { type: string, payType: string, out_trade_no: string, gsChain: string }
  /** The form of the purchasing agent as it was left, and the page from which its order was paid. */
  PA_ListInfo: object
  PA_orderFrom: 'info' | 'center' | 'none'

  // Tickets
  /** A card has led away from the list, which is then as it was when the user comes back. */
  workOrderListKeepState: true
  /** The list that has the ticket just sent. */
  workOrderType: 'service' | 'feedback'

  // What the service can tell again
  /** How high the marketing pictures of the home page were last, in rpx. */
  homeMarketingHeight: number
  categoryConfig: Json
  /** The categories of a site, by site, level and language, and the version that they are of. */
  [categories: `siteCategoryData${string}`]: object[]
  [categoriesVersion: `siteCategoryVersion_${string}`]: number | string
  /** What the filters of a site offer, and until when each of these lists is good. */
  [colours: `${string}_ColorList`]: object[]
  [shops: `${string}_ShopList`]: object[]
  /** The older goods list has one entry here for each site, which is null once it has passed. */
  threeDayTimestamp: Record<string, number | null>
  chatConfig: Json
  cityList: Json
  helpSiteData: Json
  goodsSearchHistory: Json
  activity_data: Json
  banner_data: Json
  homeData: Json
  homeBanner: Json
}

export type StorageKey = keyof StoredValues & string

/** What is chosen in the carts, to buy or to delete. */
export const CART_SELECTION_STORAGE_KEYS = [
  'DIY_shopping_cart_selectList',
  'DIY_shopping_cart_deleteList',
  'DIY_shopping_cart_selectedIds',
  'DIY_shopping_cart_deleteIds',
  'HELP_BUY_shopping_cart_selectList',
  'HELP_BUY_shopping_cart_deleteList',
  'HELP_BUY_shopping_cart_selectedIds',
  'HELP_BUY_shopping_cart_deleteIds',
] as const satisfies StorageKey[]

/** What is only for the user who has logged in. */
export const USER_STORAGE_KEYS: StorageKey[] = [
  ...CART_SELECTION_STORAGE_KEYS,
  'goodsSearchHistory',
  'searchHistoryList',
  'checkNoticeStatus_orderconfirm',
  'selectValue',
  'Zorvik_user_GoodsCart',
  'cart_has_coupons',
  'currentWarehouse',
  'user_menus',
  'user_banners',
  'helpSiteData',
  'inviteCode',
  'brandSearchHistoryData',
  'PA_ListInfo',
  'serviceItem',
  'alipayReturnParams',
  'cardPayData',
  'streetPayment',
  'subscribeResultTrackContext',
  'login_back_url',
]

/** What goes first when the storage is full. */
export const LOW_PRIORITY_KEYS: StorageKey[] = [
  'devTools_cache_console',
  'devTools_cache_request',
  'devTools_cache_uniBus',
  'categoryConfig',
  'chatConfig',
  'helpSiteData',
  'goodsSearchHistory',
  'activity_data',
  'banner_data',
  'homeData',
  'homeBanner',
]
