import type { Amount } from '../product/product'

/** How the payment of an order stands. Kinds of orders differ in which name of a pair they use. */
export interface PaidOrder {
  orderNo?: string
  orderId?: string
  subscribeOrderNo?: string
  photoSamplesOrderNo?: string
  /** The pay provider's number. */
  outTradeNo?: string
  payType?: string
  payTypeStr?: string
  rechargeType?: string
  price?: Amount
  payPrice?: Amount
  payStatus?: number
  paid?: boolean | null
  createTime?: string
  payTime?: string
  /** 1 when it was bought directly. */
  createType?: number
  originSite?: string
  externalProductId?: string
  externalProductIds?: string[]
  totalDiscount?: Amount
  TotalDiscount?: Amount
  isOpenVIPDialog?: boolean
  /** The growth that it brought the member. */
  isShowExperience?: boolean
  experience?: number

  // Of a subscription to keywords.
  firstCateName?: string
  secondCateName?: string
  className?: string
}
