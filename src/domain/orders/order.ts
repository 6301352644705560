import type { PhotoServiceRecord } from '../photoService/photoService'
import type { Amount } from '../product/product'

/** An order. Amounts are yen, those that begin with "convert" yuan; times are China's. */
export interface OrderRecord {
  /** By which it is cancelled, deleted and received; the user sees `orderId`. */
  id: number
  orderId: string
  orderNo?: string
  /** Split into other orders. */
  isParent?: boolean
  originSite?: string
  /** 1 when the purchasing agent bought it directly. */
  createType?: number
  type?: number
  combinationId?: number
  pinkId?: number

  /** One of `OrderStatus`. */
  status: number
  paid: boolean
  /** One of `RefundStatus`, or its digit; `refundStatusOf` reads it. */
  refundStatus: number | string
  /** The state in words: lists have the first, the details the second. */
  orderStatus?: string
  orderTitle?: string
  createTime: string
  payTime?: string
  /** Until it counts as received, in seconds. */
  autoTakeDeliveryRemainingSeconds?: Amount

  payType?: string
  payTypeStr?: string
  /** The one pay type that its coupon allows, or "all". */
  storeCouponPayType?: string
  /** What it was paid in: "JPY" or another. */
  currency: string
  currentRate?: number
  /** Yuan of one yen. */
  rate?: number
  payPrice: number
  convertPayPrice?: number
  proTotalPrice?: number
  convertProTotalPrice?: number
  couponId?: number
  couponPrice?: number
  /** Shipping inside Japan. */
  payPostage?: number
  consumptionTaxPrice?: number
  commissionFee?: number
  /** The purchasing agent's charge. */
  linkedFee?: number
  detailList?: FeeLine[]
  /** Points used, and what they took off. */
  useIntegral?: number
  deductionPrice?: number
  isOpenVIPDialog?: boolean

  refundPrice?: number
  convertRefundPrice?: number
  refundedAmountJpy?: number
  /** Why a refund was refused. */
  refundReason?: string
  refundReasonWap?: string
  refundReasonWapExplain?: string
  refundRecords?: RefundRecord[]

  /** 2 when it is fetched at a store. */
  shippingType?: number
  /** "express", "send" by a person, whose phone number is then `deliveryId`, or "fictitious". */
  deliveryType?: string
  deliveryName?: string
  deliveryId?: string
  verifyCode?: string
  systemStore?: OrderStore
  originList?: TrackingLine[]
  firstOrigin?: boolean

  isPhotoSamples?: boolean
  /** One of `PhotoStatus`. */
  photoSamplesStatus?: number
  photoSamplesUploadTime?: string
  photoSamplesServiceUploadType?: number
  photoSamplesRefundStatus?: number
  photoSamplesConfirmStatus?: number
  photoSamples?: PhotoServiceRecord
  /** One for each line. */
  photoSamplesList?: PhotoServiceRecord[]
  /** Such users have a day instead of half a day to look at the photographs. */
  isEnUser?: boolean

  // What the service's staff must look through first.
  proxyPurchaseNo?: string
  purchaseAgentId?: number
  auditStatus?: number
  auditMessage?: string | null
  auditInstructions?: string | null
  /** It was changed, and the user must send it again. */
  isShow?: boolean
  /** The user's remark. */
  mark?: string

  orderInfoList: OrderLineRecord[]
}

export interface OrderLineRecord {
  productId?: number | string
  externalProductId?: string
  externalProductUrl?: string
  originSite?: string
  /** "PURCHASE_AGENT" for what the agent bought by its link, "MERCARI-AUCTIONS" for an auction. */
  originSiteType?: string
  image: string
  storeName: string
  productName?: string
  sku?: string
  price: number
  convertPrice?: number
  vipPrice?: number
  proTotalPrice?: number
  cartNum: number
  payNum?: number
  realName?: string
  reservationDate?: string
  photoSamplesServiceType?: Amount
  /** By which the line is reviewed, and whether that is done. */
  attrId?: number
  isReply?: number
  /** Opens the snapshot of the product as it was bought. */
  pwd?: string
  productPurchaseRemark?: string
  linkedFee?: number

  /** One of `PurchaseStatus`, and its words. */
  agencyPurchaseStatus?: number
  agencyPurchaseMessage?: string
  colorStatus?: string
  isOverTime?: boolean
  /** The seller can be reminded to send it. */
  isShowUrgeShip?: boolean
  /** The seller's parcel to the warehouse. */
  logisticsNo?: string
  /** The parcel from the warehouse to the user, in one of `ParcelStatus`. */
  warehousePackagesStatus?: number
  warehousePackagesStatusDesc?: string
  warehousePackagesTransNo?: string
  warehousePackagesLogisticsNo?: string

  // The purchasing agent's; "update" marks what the staff changed.
  listId?: number | string
  freight?: Amount
  remarks?: string
  isNew?: number
  updateNumber?: number
  updatePrice?: Amount
  updateLinkedFee?: Amount
  updatePayPostage?: Amount
}

/** A further fee: its label and the yen. */
export interface FeeLine {
  key: string
  value: Amount
}

export interface RefundRecord {
  refundTime: string
  refundReason?: string
  refundRemark?: string
  /** "SUCCESS" once done. */
  refundStatus: string
  /** "MANUAL" when staff did it. */
  refundType?: string
  actualRefundJpy?: number
  actualRefundAmount?: number
  currency?: string
  refundIntegral?: number
}

export interface OrderStore {
  name: string
  address: string
  detailedAddress: string
  latitude: string
  longitude: string
  /** Opening and closing time, joined by a comma. */
  dayTime: string
}

export interface TrackingLine {
  date: string
  statusDescription: string
}
