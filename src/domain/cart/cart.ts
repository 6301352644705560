import type { Amount } from '../product/product'

/** The service writes them as booleans, as 0 and 1, and as texts of both. */
export type Flag = boolean | number | string | null

/** A product in the user's cart. Amounts are yen, those that begin with "convert" yuan. */
export interface CartLine {
  id: number | string
  /** The same where other ids stand beside it. */
  cartId?: number | string
  originSite: string
  externalProductId?: string
  externalProductUrl?: string
  externalId?: string
  productId?: number | string
  /** The chosen combination: its key, and its values joined by commas. */
  productAttrUnique?: string
  barCode?: string
  attrValueId?: string
  suk?: string
  sku?: string

  storeName?: string
  productName?: string
  image?: string
  sellerId?: number | string
  sellerName?: string
  price: number
  convertPrice?: number
  /** Since it was put in: below 0 it has become cheaper. */
  changePrice?: Amount
  cartNum: number
  stock?: Amount
  /** The most that one order may have. */
  canBuyNum?: number
  /** It is sold in multiples of this. */
  startingSale?: number
  /** When what is not out yet will be. */
  reservationDate?: string

  /** Whether it is still what was put in, and its combination too; without a value a new one must be chosen. */
  status?: Flag
  attrStatus?: Flag
  isOnSale?: Flag
  saleStatus?: Flag
  isDelete?: Flag
  descriptionChanged?: boolean
  temporaryUnavailable?: boolean
  stockInsufficient?: boolean
  /** A promotion of the self-operated store, ordered by itself; 1 when it is only announced. */
  isActive?: boolean
  activeStatus?: number

  /** The photo service chosen for it; -1 for none, nothing before a choice. */
  photoSamplesServiceType?: Amount | null
  servicePrice?: number
  isUnpack?: boolean | null
  mark?: string
  remarks?: string
  serviceType?: number | null

  /** Of a ticked line: how it came to be ticked. */
  chainEntry?: ChainEntry
}

/** As it lay in the cart, for an offer, or because it has become cheaper. */
export type ChainEntry = 'base' | 'add_more' | 'price_drop'

/** What the cart holds of one seller. */
export interface CartShop {
  /** "default" when no seller is known. */
  sellerId: number | string
  sellerName: string
  shopId?: number | string
  originSite: string
  cartInfoResponses: CartLine[]
}

/** A coupon that the chosen lines could reach together with others. */
export interface BundleCoupon {
  couponId: number | string
  /** The user's own copy. */
  couponUserId: number | string
  /** 1 takes a percentage off, any other value an amount. */
  deductionType: number
  discount?: number
  money?: number
  /** The least order; nothing or 0 for none. */
  minPrice?: number
  reached: boolean
  /** What is missing until it is. */
  gapAmount?: number
  /** It is only for some categories. */
  hasOtherCategory?: boolean
  /** What else in the cart would help, best first. */
  recommendCartItems?: { cartId: number | string }[]
}

/** What the chosen lines could save, with what is missing for more. */
export interface BundleSummary {
  bannerType?: 'NOT_REACHED' | 'NEXT_LEVEL' | 'REACHED_BEST'
  gapAmount?: number
  targetCouponMinPrice?: number
  targetDiscountAmount?: number
  currentDiscountAmount?: number
  /** What `gapAmount` more would take off besides. */
  extraDiscountAmount?: number
  nextLevelCouponUserId?: number | string
  nextLevelGapAmount?: number
  nextLevelExtraDiscountAmount?: number
  couponUserId?: number | string
  couponId?: number | string
  targetCouponUserId?: number | string
}
