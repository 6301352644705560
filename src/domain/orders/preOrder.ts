import type { PreOrderRequest } from '../cart/purchase'
import type { PayConfig } from '../payment/payment'
import type { FeeLine, OrderLineRecord } from './order'

/** A purchase that waits for the user to confirm it. Amounts are yen, those that begin with "convert" yuan. */
export interface PreOrderInfo extends PreOrderAmounts {
  originSite: string
  preOrderType: PreOrderRequest['preOrderType']
  orderDetailList: PreOrderGoods[]
  /** How many pieces. */
  orderProNum: number
  addressId?: number
  /** The purchasing agent's charge. */
  linkedFee?: number
  commissionFee?: number
  detailList?: FeeLine[]
  consumptionTaxPrice?: number
  photoSampleServiceTotalPrice?: number
  auctionsPrice?: number
  /** Points that the user has. */
  userIntegral?: number
  userBalance?: number
  /** Yuan of one yen. */
  rate?: number
  currency?: string
  /** A promotion: no coupons, and points only for services. */
  isActive?: boolean
  mercariAuction?: boolean
  /** An auction's product bought at once. */
  isAuctionFixedPrice?: boolean
  isFromMessage?: boolean
}

/** What changes with the address, the coupon and the points. */
export interface PreOrderAmounts {
  proTotalFee: number
  /** Shipping inside Japan. */
  freightFee: number
  couponFee?: number
  /** Points: whether and how many are used, how many are left, and what they take off. */
  useIntegral?: boolean
  usedIntegral?: number
  surplusIntegral?: number
  deductionPrice?: number
  payFee: number
  convertPayFee?: number
}

export interface PreOrderGoods extends OrderLineRecord {
  attrValueId?: number
  /** Yuan of one yen. */
  rate?: number
  isUnpack?: boolean | null
  mark?: string
  goodsInfoBase?: { productItem?: { productId?: string } }
}

/** A pre-order with the ways to pay for it. */
export interface PreOrderLoadResult extends PayConfig {
  orderInfoVo: PreOrderInfo
  /** The user chooses what happens when only a part can be bought. */
  supportPartialSplit?: boolean
  /** Taiwan dollars of one yen. */
  jpyToTwdRate?: number
}
