import type { PreOrderRequest } from '@/domain/cart/purchase'
import type { CouponLists } from '@/domain/orders/checkout'
import type { PreOrderInfo } from '@/domain/orders/preOrder'
import type { SubmittedPhotoChoice } from '@/domain/photoService/photoPick'
import { getCouponsOrderPrice, loadPreOrderApi, postOrderComputed, setPreOrderPhotoMsg } from '@/api/preOrders'
import { couponsFor, pointsUse, shippingType } from '@/domain/orders/checkout'

/** The balance, by which alone it is paid. */
export const QUICK_BUY_PAY_TYPE = 'yue'

/** What the user chooses that takes something off. */
export interface Deductions {
  /** 0 for none. */
  couponId: number
  useIntegral: boolean
}

/** A pre-order with all that was chosen for it, and what that costs. It is replaced as a whole, so its parts always agree. */
export interface Quote extends Deductions {
  preOrderNo: string
  request: PreOrderRequest
  info: PreOrderInfo
  photo?: SubmittedPhotoChoice
  supportPartialSplit: boolean
  coupons: CouponLists
}

/** Before any coupon or points. */
export async function loadQuote(preOrderNo: string, request: PreOrderRequest): Promise<Quote> {
  const { orderInfoVo: info, supportPartialSplit = false } = await loadPreOrderApi(preOrderNo)
  const { photoSamplesServiceType, isUnpack = null, mark = '' } = request.orderDetails[0]
  const level = info.orderDetailList?.[0]?.photoSamplesServiceType ?? photoSamplesServiceType ?? ''
  const photo = level === '' ? undefined : { photoSamplesServiceType: Number(level), isUnpack, mark }
  return { preOrderNo, request, info, photo, supportPartialSplit, coupons: couponsFor(), couponId: 0, useIntegral: false }
}

/** It can be bought without knowing of coupons. */
export const withCoupons = (quote: Quote): Promise<Quote> => getCouponsOrderPrice(quote.preOrderNo).then(
  lists => ({ ...quote, coupons: couponsFor(lists, QUICK_BUY_PAY_TYPE) }),
  () => quote,
)

/** What no longer fits is left out. */
export async function withPrice(quote: Quote, wanted: Deductions): Promise<Quote> {
  const { preOrderNo, info, coupons } = quote
  const fits = !info.isActive && coupons.useList.some(({ id }) => id === wanted.couponId)
  const couponId = fits ? wanted.couponId : 0
  const deductions = { couponId, useIntegral: wanted.useIntegral && pointsUse(info) === 'open' }
  const amounts = await postOrderComputed({ preOrderNo, addressId: info.addressId ?? null, shippingType, ...deductions })
  return { ...quote, ...deductions, info: { ...info, ...amounts, payFee: amounts.payFee ?? info.payFee } }
}

export async function withPhoto(quote: Quote, photo: SubmittedPhotoChoice): Promise<Quote> {
  const { attrValueId, productId } = quote.info.orderDetailList?.[0] ?? {}
  const { orderInfoVo, supportPartialSplit } = await setPreOrderPhotoMsg({ preOrderNo: quote.preOrderNo, ...photo, attrValueId, productId })
  return { ...quote, photo, info: { ...quote.info, ...orderInfoVo }, supportPartialSplit: supportPartialSplit ?? quote.supportPartialSplit }
}
