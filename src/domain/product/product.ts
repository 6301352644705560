/** Amounts are numbers or texts of digits, in yen unless the name begins with "convert", which is yuan. */
export type Amount = number | string

/** One combination of a product's options, as it can be bought. */
export interface ProductSku {
  id?: number
  /** The id on the site; some sites keep every variant as a product of its own. */
  barCode?: string
  productId?: string
  image?: string
  price?: number
  convertPrice?: number
  /** Before a reduction. */
  otPrice?: number
  vipPrice?: number
  discount?: Amount
  /** ZOZOTOWN says it in words, such as "在庫なし". */
  stock?: Amount
  /** ZOZOTOWN: "予約する" when it can only be reserved. */
  cartValue?: string
  postage?: Amount
  shippingDuration?: string

  // The self-operated store.
  /** A promotion: 1 announced, 2 running. */
  activeStatus?: number
  activePrice?: number
  convertActivePrice?: number
  /** The promotion has a stock of its own, `inActiveStock`. */
  useStock?: boolean
  inActiveStock?: number
  /** Sold so far, in percent. */
  salesPer?: number
  startTime?: string
  endTime?: string
  canBuyNum?: number
  buyLimitPerson?: number

  // Template sites.
  status?: 'coming_soon' | 'sold_out' | 'pre_sale' | 'on_sale'
  /** Its data is a record of its own: choosing it loads the page anew. */
  isRequested?: boolean
  /** What its recommendations are asked by, where that isn't the product. */
  externalProductId?: string
  linkedFee?: Amount
  skuTemplate?: { template?: { labels?: TemplateLabel[] }, discount?: Amount, stock?: string }
}

export interface TemplateLabel {
  bgc?: string
  type?: string
  label?: string
  value?: string
}

export interface ProductInfo {
  id?: number | string
  externalProductId?: string
  externalProductUrl?: string
  originSite?: string
  storeName?: string
  name?: string
  /** The description, HTML on most sites. */
  content?: string
  storeInfo?: string
  /** A JSON list of addresses; on Mercari the first may be a video. */
  sliderImage?: string
  image?: string
  price?: number
  convertPrice?: number
  otPrice?: number
  vipPrice?: number
  /** In percent. */
  discount?: Amount
  /** Set while a sale of limited time runs. */
  limitedTime?: unknown
  freight?: Amount
  postage?: Amount
  shippingTime?: string
  shippingDuration?: string
  stock?: number
  browse?: number
  presale?: boolean
  preSaleTime?: string
  afterSalesService?: unknown
  warehouseEnum?: string

  // The self-operated store.
  /** "start,end" in China time. */
  saleTime?: string
  /** 0 in stock, 1 made to order, 2 procured, 3 for a limited time. */
  salesType?: number
  /** The condition, as its own table counts it. */
  productStatus?: number
  /** 0 chosen by the store itself, 1 by a merchant. */
  productSource?: number
  merchantId?: number

  // Suruga-ya: "Y" for used.
  general?: string

  // Rakuten.
  isNew?: boolean
  is39Shop?: boolean

  // Animate; the detail page copies these from the record.
  isDvd?: boolean
  dvdInfo?: string
  platform?: string
  releaseDate?: string
  itemType?: string
}

export interface ProductSeller {
  id?: string
  shopId?: string
  /** Only on Rakuma. */
  sellerId?: string
  sellerHref?: string
  name?: string
  sellerName?: string
  nickname?: string
  shopName?: string
  title?: string
  introduction?: string
  photoUrl?: string
  photoThumbnailUrl?: string
  sellerAvatar?: string
  image?: { url?: string }
  shopImage?: string
  shopLogo?: string
  shopDescription?: string
  /** "yes" once verified. */
  registerSmsConfirmation?: string
  /** 0 to 5; Yahoo auctions sends a percentage. */
  starRatingScore?: Amount
  shopScore?: Amount
  avgRating?: Amount
  ratings?: { good?: number, normal?: number, bad?: number }
  rating?: { total?: number }
  numSellItems?: number
  number?: number
  productCount?: number
  numRatings?: number
  numReviews?: number
  ratingCount?: number
  shopItemNum?: number
  favorableCommentCount?: number
  dadCount?: number
  ratingsGood?: number
  ratingsBad?: number
  sellerRatingCount?: number
}

export type AuctionStatus = 'ACTIVE' | 'SCHEDULED' | 'WINNING_PERIOD' | 'SOLD' | 'ENDED' | 'CANCELLED'

/** An auction of Mercari. Times are Japan's, "2026-01-31 20:00:00". */
export interface MercariAuction {
  status?: AuctionStatus
  bidCount?: number
  startTime?: string
  endTime?: string
  startingPrice?: number
  currentPrice?: number
  convertPrice?: number
  minimumNextBid?: number
}

/** An auction of Yahoo; its price to buy at once is the product's own price. */
export interface YahooAuction {
  auctionsPrice?: number
  convertAuctionsPrice?: number
  /** Empty when the auction is not running. */
  status?: string
  /** The condition in the seller's words. */
  situation?: string
  startTime?: string
  endTime?: string
  startingPrice?: number
  /** Bids so far; before the first one, a bid may equal the price. */
  countDetail?: number
  number?: number
  isShop?: boolean
  /** The seller pays the shipping. */
  isFreight?: boolean
  freight?: number
  autoExpand?: boolean
  termination?: boolean
  auctionsTime?: string
}

export interface ProductComment {
  commentName: string
  commentText: string
  commentTime: string
}

export interface RakutenComment {
  user: { id: string, name: string }
  message: string
  /** Seconds since 1970. */
  created?: number
}

/** A question that a Rakuten shop asks with the order. */
export interface SellerQuestion {
  id?: number
  name: string
  /** "select", "check" or "text", or the same in Chinese. */
  type: string
  isRequired: boolean
  values: { name: string }[]
}

export interface DetailLine {
  key: string
  value: string
  code?: string
}

export interface CategoryNode {
  name: string
  child?: CategoryNode[]
}

/** A line of the information block of a template site, drawn by its code. */
export interface TemplateLine {
  code: string
  label: string
  value: string
  labelNeedTranslate?: boolean
  valueNeedTranslate?: boolean
}

/** A product as the detail pages read it. The service leaves out what a site does not tell. */
export interface ProductDetail {
  productInfo: ProductInfo
  /** A product of the own store in short, for the card below an article. */
  storeInfo?: { id: number | string, image: string, storeName: string, price: number, otPrice?: number }
  /** One entry for each option; the values are joined by commas. */
  productAttr?: { attrName: string, attrValues: string }[]
  /** By the values of the combination, joined by commas in the order of `productAttr`. */
  productValue?: Record<string, ProductSku>
  firstSkuKey?: string
  seller?: ProductSeller

  /** "seller" or "buyer", who then pays on delivery. */
  shippingPayer?: string
  shippingMethod?: string
  /** 0 when parcels sent this way can't be traced. */
  shippingMethodHasEnsure?: number
  shippingDuration?: string
  shippingFromArea?: string
  conditionId?: number
  /** "on_sale" or "sold_out"; Rakuma sends "1" for on sale. */
  saleStatus?: string
  /** "0" when the seller must first agree to a purchase. */
  isPurchase?: string
  /** Only customer service can buy it. */
  showArtificialBuy?: boolean
  showDisableBuy?: boolean
  /** The same, as Mercari's own call may spell it. */
  showDisabledBuy?: boolean
  /** Yuan of one yen, as this product's yuan amounts were made. */
  convertRate?: number
  /** In `prompt`, text between two "$" is stressed. */
  dangerPromptObjList?: { cateName: string, prompt: string }[]
  categoryTree?: CategoryNode
  brand?: { id?: number, name: string }
  relatedList?: ListedProduct[]
  comments?: ProductComment[] | RakutenComment[]
  /** Last change on the site, in seconds since 1970. */
  updated?: number
  localTime?: string
  userCollect?: boolean
  warehouseEnum?: string

  // Mercari.
  /** Dates with "-". */
  timeSaleDetails?: { price: number, startTime: string, endTime: string, percentage: number }
  activityAllH5?: { type: string }[]
  /** What sharing it pays; "0" or null for nothing. */
  priceName?: string | null
  isProductSubscribe?: boolean
  isSellerSubscribe?: boolean
  productSubscribeId?: number
  sellerSubscribeId?: number
  /** "auction" on Mercari; on Animate the terms of free shipping in words. */
  itemType?: string
  auction?: MercariAuction

  // Yahoo auctions.
  auctionsProductInfo?: YahooAuction

  // Suruga-ya, PayPay, MAGI.
  detailList?: DetailLine[]
  detailListTranslate?: boolean
  /** Yen, or "end" when it is only known at checkout. */
  otherFreight?: string
  otherSellers?: number
  otherUrl?: string
  /** Set for a branch shop. */
  tenpoCode?: string

  // Rakuten.
  additionalInfos?: SellerQuestion[]
  isCollect?: boolean

  // Animate.
  /** 1 procured, 2 in stock, 3 to order. */
  itemStatus?: number
  /** The variant asked for, as a place in `productAttr`. */
  index?: number
  /** The first is the least that can be ordered. */
  numbers?: number[]
  isDvd?: boolean
  dvdInfo?: string
  platform?: string
  releaseDate?: string
  discount?: Amount

  // Template sites.
  defaultSku?: string
  otherSellerProductsCount?: number
  headTemplate?: { type: string }
  productSecondTemplate?: { type?: string, data?: TemplateLine[] }
  productPriceTemplate?: { type?: string, minorLabels?: TemplateLabel[] }
  productIntroTemplate?: { status: boolean }
  descriptionTemplate?: { status: boolean }
}

/** ZOZOTOWN sends a flat record of its own. */
export interface ZozotownProduct {
  /** The address of the product, which is its id. */
  href: string
  originSite?: string
  name?: string
  description?: string
  price?: number
  convertPrice?: number
  /** Before a reduction. */
  proper?: number
  discount?: Amount
  /** Yuan of one yen. */
  rate?: number
  sex?: string
  /** Its first digits are yen. */
  freight?: string
  img?: string
  /** Pictures and colours; those of the colours come first and have a `goodId`. */
  dataImg?: { img: string, alt: string, goodId?: string }[]
  /** For each colour the sizes, and beside them lists in the same order. */
  sizeList?: {
    goodsAlt: string
    goodsImage: string
    size: string[]
    /** Stock in words: "在庫あり", "在庫なし", "予約可能". */
    sizeStatus: string[]
    gdid: string[]
    cartStatus: string[]
  }[]
  linkedId?: string
  linkedIdParent?: string
  linkedName?: string
  linkedNameParent?: string
  reservationDate?: string | null
  reservation?: boolean
  /** Second hand. */
  general?: boolean
  kid?: boolean
  isPlaceAnOrder?: boolean
  shopDelivery?: boolean
  /** What can be returned or cancelled, 0 to 3. */
  identifying?: number
  dangerPromptObjList?: ProductDetail['dangerPromptObjList']
  showArtificialBuy?: boolean
  showDisableBuy?: boolean
  localTime?: string
}

/** A product as lists show it: on the home page, in search results, beside other products. */
export interface ListedProduct {
  /** The service's own id, by which the self-operated store opens its goods; all others by those below. */
  id?: number | string
  externalId?: string
  externalProductId?: string
  externalUrl?: string
  externalProductUrl?: string
  /** What opens a related product of Mercari, PayPay or Rakuten; the service spells it so. */
  soureLink?: string
  /** ZOZOTOWN. */
  url?: string
  href?: string
  originSite?: string
  title?: string
  storeName?: string
  name?: string
  image?: string
  img?: string
  dataSrc?: string
  price?: Amount
  convertPrice?: Amount
  discount?: Amount
  conditionId?: number | string
  saleStatus?: string
  /** "shop" for the offer of a shop, "auction" for one of Mercari's auctions. */
  itemType?: string
  auction?: MercariAuction
  /** Free shipping inside Japan. */
  freight?: boolean
  isAppraisal?: boolean
  /** Suruga-ya says "Y". */
  presale?: boolean | string
  /** "1" flash sale, "2" haggling, "3" group purchase. */
  activityH5?: { type?: string }
  template?: Partial<Record<'leftTopTags' | 'rightTopTags' | 'leftBottomTag' | 'rightBottomTag' | 'underNameTags', ProductTag[]>>

  // Yahoo auctions; `price` buys at once.
  auctionsPrice?: Amount
  /** The same, as recommendations may spell it. */
  auctionPrice?: Amount
  convertAuctionsPrice?: Amount
  offer?: number
  /** Time left, in words. */
  rest?: string

  // Suruga-ya; `price` is that of a new one.
  secondPrice?: Amount
  /** 0 when no used one is left. */
  secondItemStatus?: number
  currency?: string

  // The self-operated store.
  activeStatus?: number
  hasMultiplePrices?: boolean
  /** Stands on the picture of the first goods of the home grid. */
  bottomLabelCn?: string
  productSource?: number
}

export interface ProductTag {
  text: string
  type?: string
  /** Background colour. */
  bgc?: string
}
