import type { DetailLine, ListedProduct, MercariAuction, ProductSeller, ProductSku, SellerQuestion, TemplateLabel, TemplateLine, YahooAuction } from '../product/product'
import type { SiteCode } from '../sites/site'

/** Which product a page asks for. */
export interface Wanted {
  /** In any spelling. */
  site: string
  id: string
}

/** Something to choose, such as the size. Matching goes by `value`, so a `label` may be translated. */
export interface Spec {
  name: string
  values: { label: string, value: string }[]
}

export interface Sku extends Omit<ProductSku, 'stock' | 'discount' | 'postage'> {
  /** Its key as the record spells it. */
  suk: string
  /** The values that the key is made of. */
  segments: string[]
  /** Absent when the record doesn't tell. */
  stock?: number
  /** ZOZOTOWN's words for the stock. */
  stockText?: string
  /** ZOZOTOWN's words on its cart button. */
  cartStatus?: string
  discount: number
  /** As a template site shows it. */
  discountText?: string
  postage?: number
}

export interface Comment {
  /** Absent when the site has no pictures of its users. */
  avatar?: string
  nickname: string
  comment: string
  createTime: string
  userId?: string
}

/** What a Rakuten shop asks with the order; `value` is what an answer sends for an option. */
export interface SellerNote extends Omit<SellerQuestion, 'values'> {
  /** `type` in one spelling. */
  kind: 'select' | 'check' | 'text'
  values: { name: string, value: string }[]
}

/** A product of any site. Amounts are yen, but yuan when they begin with "convert"; what a record leaves out is empty or 0. */
export interface Goods {
  site: SiteCode
  /** What calls know it by. */
  id: string
  /** What users are shown and reports tell as its id. */
  cptProductId: string
  /** The service's own id. */
  productId?: number | string
  externalProductId: string
  externalProductUrl: string
  /** The site as the record spells it. */
  originSite: string
  isMercariShops: boolean

  title: string
  /** HTML on most sites. */
  description: string
  /** What the shop says of itself. */
  storeInfo: string
  image: string
  pictures: string[]
  videoLink: string
  /** The path of categories, joined by "/". */
  category: string
  brand: string
  detailList: DetailLine[]
  /** The detail lines are translated with the rest. */
  detailListTranslate: boolean
  releaseDate: string
  /** Last change on the site, in seconds since 1970. */
  updated: number

  /** On Yahoo auctions the price to buy at once. */
  price: number
  convertPrice: number
  /** Before a reduction. */
  otPrice: number
  vipPrice: number
  /** In percent. */
  discount: number
  limitedTime: boolean
  /** Yuan of one yen. */
  convertRate: number

  specs: Spec[]
  skus: Sku[]
  /** The key of what is chosen at first. */
  defaultSkuKey: string
  /** Counts where a SKU has none. */
  stock: number
  /** The least that can be ordered. */
  minimumNumber: number

  /** Empty where a site doesn't tell; Rakuten never does. */
  saleStatus: 'on_sale' | 'sold_out' | (string & {})
  presale: boolean
  /** Only on the sites that tell new from used: Rakuten, Suruga-ya and ZOZOTOWN. */
  isUsed?: boolean
  conditionId: number
  /** The seller must first agree to a purchase. */
  needsApplication: boolean
  /** Only customer service can buy it. */
  showArtificialBuy: boolean
  showDisableBuy: boolean
  /** In `prompt`, text between two "$" is stressed. */
  warnings: { cateName: string, prompt: string }[]

  shipping: {
    /** "seller", or "buyer", who then pays on delivery; in any case. */
    payer: string
    method: string
    isEnsured: boolean
    duration: string
    fromArea: string
    /** When the self-operated store sends what is made to order. */
    time: string
    freight?: number
    postage?: number
    warehouse: string
  }

  /** Empty when the record has none; `starRatingScore` is 0 to 5 on all sites. */
  seller: ProductSeller
  comments: Comment[]
  related: ListedProduct[]

  // Each of these is there for the goods of its site only.
  mercari?: {
    /** Dates with ".". */
    timeSale?: { price: number, startTime: string, endTime: string, percentage: number }
    /** Only for an auction. */
    auction?: MercariAuction
    activities: { type: string }[]
    /** Present when sharing it pays; empty when the record doesn't say how much. */
    shareReward?: string
    isProductSubscribe: boolean
    isSellerSubscribe: boolean
    productSubscribeId?: number
  }
  yahoo?: YahooAuction
  rakuten?: {
    is39Shop: boolean
    isCollect: boolean
    sellerNotes: SellerNote[]
  }
  suruga?: {
    /** "end" when it is only known at checkout. */
    otherFreight: number | 'end'
    otherSellers: number
    otherUrl: string
    isBranchShop: boolean
  }
  animate?: {
    /** 1 procured, 2 in stock, 3 to order. */
    itemStatus: number
    /** The terms of free shipping, in words. */
    freeShippingText: string
    /** It comes with a bonus, of which `dvdInfo` tells. */
    isDvd: boolean
    dvdInfo: string
    platform: string
  }
  zozotown?: {
    /** The price before a reduction. */
    proper: number
    sex: string
    reservation: boolean
    reservationDate: string
    kid: boolean
    isPlaceAnOrder: boolean
    shopDelivery: boolean
    /** What can be returned or cancelled, 0 to 3. */
    identifying: number
    /** Its category and the one above, which the cart wants to be told. */
    categories: Partial<Record<'linkedId' | 'linkedIdParent' | 'linkedName' | 'linkedNameParent', string>>
  }
  selfStore?: {
    /** 0 in stock, 1 made to order, 2 procured, 3 for a limited time. */
    salesType?: number
    /** The condition, as its own table counts it. */
    productStatus?: number
    /** 0 chosen by the store itself, 1 by a merchant. */
    productSource?: number
    merchantId?: number
    sale?: SalePeriod
  }
  /** Of all sites that the service describes by templates. */
  template?: {
    /** Without one the page has no bar at its top. */
    hasHead: boolean
    hasDescription: boolean
    lines: TemplateLine[]
    minorLabels: TemplateLabel[]
    preSaleTime: string
    /** HTML about a bonus that comes with it. */
    dvdInfo: string
    otherSellers: number
    /** As on Mercari. */
    shareReward?: string
  }
}

export interface SalePeriod {
  /** In milliseconds. */
  start: number
  end: number
  /** China's time, to the minute. */
  saleStartTime: string
  saleEndTime: string
  /** "start,end" on the clock of this device, to the second. */
  saleTime: string
}
