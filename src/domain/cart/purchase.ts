import type { Amount } from '../product/product'

/** The photo service chosen for a line; each site's warehouse offers its own. */
export interface PhotoChoice {
  /** -1 for none; null before a choice. */
  photoSamplesServiceType?: Amount | null
  isUnpack?: boolean | null
  /** What should be photographed. */
  mark?: string
}

/** A variant of a Mercari shop's product. */
export interface ShopVariant {
  displayName: string
  quantity: number
  variantId: string
}

/** Puts a product into the cart; ZOZOTOWN has a form of its own. */
export interface CartRequest extends PhotoChoice {
  /** 0 unless the service has an id of its own for it. */
  productId: number
  externalProductId: string
  originSite: string
  cartNum: number
  /** Of the chosen combination; "0" without one. */
  productAttrUnique: string | number
  barCode?: string
  externalProductUrl?: string
  reservationDate?: string
  isNew?: boolean
  variant?: ShopVariant
  sellerId?: string
  sellerName?: string
}

export interface ZozotownCartRequest extends PhotoChoice {
  href: string
  goodsImage: string
  name: string
  price: number
  attrName: ChosenValue[]
  linkedId?: string
  linkedIdParent?: string
  linkedName?: string
  linkedNameParent?: string
  number: number
  gdid: string
  stock: string
  reservationDate: string | null
  productAttrUnique: string
  productId: number
}

export interface ChosenValue {
  /** "尺寸" or "颜色". */
  attrName: string
  attrValue: string
}

/** Starts a purchase; its answer names the pre-order that is then confirmed. */
export interface PreOrderRequest<Line = PreOrderLine> {
  /** "video" for what Mercari sells by video, "again" for what an earlier order held. */
  preOrderType: 'shoppingCart' | 'buyNow' | 'repayment' | 'PurchaseAgent' | 'video' | 'again'
  orderDetails: Line[]
  originSite?: string
  quickOrderStatus?: boolean
  /** 1 buys a Yahoo auction's product at once. */
  auctionType?: number
  /** At the price of a promotion. */
  isActive?: boolean
  /** The user has seen what changed since the goods went into the cart. */
  confirm?: boolean
  sellerId?: string
  sellerName?: string
}

/** One line of a pre-order. Every site reads other fields of it. */
export interface PreOrderLine extends PhotoChoice {
  externalProductId?: number | string
  externalProductUrl?: string
  productNum?: number
  productId?: number | string
  barCode?: string
  originSite?: string
  attrValueId?: number | null
  variant?: ShopVariant | null
  reservationDate?: string | null
  /** Of the order that is bought again. */
  orderNo?: string
  /** Of the cart's line that is bought. */
  shoppingCartId?: number | string
  suk?: string
  sellerId?: number | string
  sellerName?: string

  // ZOZOTOWN.
  attrName?: ChosenValue[]
  gdid?: string
  href?: string
  stock?: Amount

  // Auctions.
  /** 0 bids at once, 1 in the last ten minutes. */
  delayedBidding?: Amount
  /** The bid. */
  auctionsPrice?: Amount
  consumptionTaxPrice?: Amount
  currentPrice?: Amount
  auctionsMark?: string
}

/** One product that the purchasing agent is asked to buy. */
export interface AgentOrderLine {
  externalProductUrl: string
  originSite: string
  image: string
  productName: string
  productNum: number
  price: number
  /** Postage inside Japan. */
  freight: number
  /** The agent's charge. */
  linkedFee: number
  /** The wanted variant, as the user wrote it. */
  suk: string
  remarks: string
  isNew?: number
  /** Of the list entry that it comes from. */
  listId?: number | string
}
