import type { PreOrderRequest } from '@/domain/cart/purchase'
import type { CouponRecord } from '@/domain/coupons/coupon'
import type { PreOrderInfo } from '@/domain/orders/preOrder'
import type { SubmittedPhotoChoice } from '@/domain/photoService/photoPick'
import { getCouponsOrderPrice, loadPreOrderApi, postOrderComputed, setPreOrderPhotoMsg } from '@/api/preOrders'
import { hasSelectedPhotoService } from '@/domain/photoService/photoPick'

export const DEFAULT_SHIPPING_TYPE = 1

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
  coupons: { useList: CouponRecord[], useLessList: CouponRecord[] }
}

/** Before any coupon or points. */
export async function loadQuote(preOrderNo: string, request: PreOrderRequest): Promise<Quote> {
  const { orderInfoVo: info, supportPartialSplit = false } = await loadPreOrderApi(preOrderNo)
  const level = info.orderDetailList?.[0]?.photoSamplesServiceType ?? ''
  const { isUnpack = null, mark = '' } = request.orderDetails[0]
  const photo = level === '' ? undefined : { photoSamplesServiceType: Number(level), isUnpack, mark }
  return { preOrderNo, request, info, photo, supportPartialSplit, coupons: { useList: [], useLessList: [] }, couponId: 0, useIntegral: false }
}

/** It can be bought without knowing of coupons. */
export const withCoupons = (quote: Quote): Promise<Quote> => getCouponsOrderPrice(quote.preOrderNo).then(
  answer => ({ ...quote, coupons: { useList: answer?.useList ?? [], useLessList: answer?.useLessList ?? [] } }),
  () => quote,
)

/** Of a promotion, points pay for the photo service alone. */
export const takesPoints = ({ info, photo }: Quote) => !info.isActive || hasSelectedPhotoService(photo?.photoSamplesServiceType)

/** What no longer fits is left out. */
export async function withPrice(quote: Quote, wanted: Deductions): Promise<Quote> {
  const { preOrderNo, info, coupons } = quote
  const fits = !info.isActive && coupons.useList.some(({ id }) => id === wanted.couponId)
  const deductions = { couponId: fits ? wanted.couponId : 0, useIntegral: wanted.useIntegral && takesPoints(quote) }
  const amounts = await postOrderComputed({ preOrderNo, addressId: info.addressId ?? '', shippingType: DEFAULT_SHIPPING_TYPE, ...deductions })
  return { ...quote, ...deductions, info: { ...info, ...amounts } }
}

export async function withPhoto(quote: Quote, photo: SubmittedPhotoChoice): Promise<Quote> {
  const { attrValueId, productId } = quote.info.orderDetailList?.[0] ?? {}
  const { orderInfoVo } = await setPreOrderPhotoMsg({ preOrderNo: quote.preOrderNo, ...photo, attrValueId, productId })
  return { ...quote, photo, info: { ...quote.info, ...orderInfoVo } }
}
