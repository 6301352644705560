import type { CouponRecord } from '../coupons/coupon'
import type { PayType } from '../payment/payment'
import type { SavedPhotoChoice } from '../photoService/photoPick'
import type { Amount } from '../product/product'
import type { OrderRecord } from './order'
import type { PaidOrder } from './paidOrder'
import type { PreOrderAmounts, PreOrderInfo } from './preOrder'
import { payTypeOfCoupon } from '../coupons/deduction'
import { pricecancelComma } from '../money/price'
import { isSameSite } from '../sites/siteList'

// What holds for both checkouts: the page that confirms an order, and quick buy.

export interface CouponLists {
  useList: CouponRecord[]
  /** Those that the order doesn't take. */
  useLessList: CouponRecord[]
}

/** As the service lists them. Where there is but one way to pay, a coupon for another is no use. */
export function couponsFor(lists?: Partial<CouponLists> | null, payType?: PayType): CouponLists {
  const [listed, useLess] = [lists?.useList, lists?.useLessList].map(rows => rows?.filter(Boolean) ?? [])
  const fits = (coupon: CouponRecord) => !payType || (payTypeOfCoupon(coupon) ?? payType) === payType
  return { useList: listed.filter(fits), useLessList: [...listed.filter(coupon => !fits(coupon)), ...useLess] }
}

interface PointsLimits {
  isYahoo?: boolean
  isAgent?: boolean
  isMercariAuction?: boolean
  allowsAuctionPoints?: boolean
  /** The chosen coupon allows only one way to pay. */
  isCouponBound?: boolean
}

/** `restricted`: in a promotion points pay only for services, and the order has none. */
export function pointsUse(info: Partial<PreOrderInfo>, limits: PointsLimits = {}): 'none' | 'restricted' | 'open' {
  const { isYahoo, isAgent, isMercariAuction, allowsAuctionPoints, isCouponBound } = limits
  if (isYahoo || isAgent || isCouponBound || (isMercariAuction && !allowsAuctionPoints))
    return 'none'
  return info.isActive && !(Number(info.photoSampleServiceTotalPrice) > 0) ? 'restricted' : 'open'
}

/** The `scene` of a pay call; the type of the goods is "normal" or "video". */
export const sceneOf = (type: string) => type === 'normal' ? 0 : 1177

/** Sent, not fetched at a store. */
export const shippingType = 1

/** Turns a pre-order into an order. */
export interface OrderRequest {
  preOrderNo: string
  addressId: number | null
  realName: string
  phone: string
  couponId: number | null
  payType: PayType
  payChannel: string
  useIntegral: boolean
  mark: string
  storeId: number
  shippingType: number
  isUnpack?: boolean | null
  serviceType?: Amount | null
  /** Only for the purchasing agent. */
  freightPrice?: number
  /** What happens when only a part can be bought. */
  purchaseType?: string
  productPurchaseRemark?: { externalProductId?: string, productRemark: string }[]
}

interface PreOrderFacts {
  preOrderNo: string
  info: PreOrderInfo
  supportPartialSplit?: boolean
}

type Wishes = Pick<OrderRequest, 'addressId' | 'couponId' | 'useIntegral' | 'payType' | 'payChannel' | 'freightPrice'> & {
  /** Counts only where the user is asked for it. */
  purchaseType: string
  /** To Korean sellers, by the place of the line. */
  remarks: Partial<Record<number, string>>
  /** The pre-order's own when absent. */
  photo?: SavedPhotoChoice
  mark?: string
  storeId?: number
}

export function orderRequestOf({ preOrderNo, info, supportPartialSplit }: PreOrderFacts, { purchaseType, remarks, photo, mark = '', storeId = 0, ...wishes }: Wishes): OrderRequest {
  const { isUnpack, photoSamplesServiceType } = photo ?? info.orderDetailList[0] ?? {}
  const productPurchaseRemark = info.orderDetailList.flatMap(({ originSite, goodsInfoBase }, place) =>
    isSameSite(originSite, 'BUNJANG') ? { externalProductId: goodsInfoBase?.productItem?.productId, productRemark: remarks[place] ?? '' } : [])
  return {
    preOrderNo,
    ...wishes,
    realName: '',
    phone: '',
    mark,
    storeId,
    shippingType,
    isUnpack,
    serviceType: photoSamplesServiceType,
    ...supportPartialSplit && { purchaseType },
    ...productPurchaseRemark.some(({ productRemark }) => productRemark) && { productPurchaseRemark },
  }
}

type OrderAmount = 'convertPayPrice' | 'proTotalPrice' | 'payPostage' | 'couponPrice' | 'deductionPrice'

/** What an order costs, in the words of the pre-order that it was. Only orders of goods tell more than the sum; `price` may be that of the goods. */
export function amountsOfOrder(order: PaidOrder & Partial<Pick<OrderRecord, OrderAmount>>): Partial<PreOrderAmounts> {
  const amounts = {
    payFee: order.payPrice ?? order.price,
    convertPayFee: order.convertPayPrice,
    proTotalFee: order.proTotalPrice,
    freightFee: order.payPostage,
    couponFee: order.couponPrice,
    deductionPrice: order.deductionPrice,
  }
  return Object.fromEntries(Object.entries(amounts)
    .map(([name, amount]) => [name, Number.parseFloat(pricecancelComma(String(amount)))] as const)
    .filter(([, amount]) => !Number.isNaN(amount)))
}
