import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { PayAnswer, PayRequest } from '@/domain/payment/payment'
import type { PhotoServiceRecord } from '@/domain/photoService/photoService'
import { getIsYybPc } from '@/platform/native'
import { get, post } from '@/request'

/** Whether the user pays half when buying at once. */
export const isDiscountEligible = () => get<{ isActivity: boolean }>('photo/samples/activity', undefined, { noAuth: true })
/** Whether to warn a user who wants no photographs; with 1 not again today. */
export const isSkipServiceConfirmation = (isTick: 1 | '' = '') => get<boolean>('photo/samples/reminder', { isTick }, { noAuth: true })

/** Photographs for goods that are already ordered; `orderNo` is that order's. */
export interface PhotoServicePayRequest extends PayRequest {
  serviceType: number
  isUnpack: boolean | null
  mark: string
  useIntegral: boolean
}

export const photoPay = (payment: PhotoServicePayRequest) => post<PayAnswer>('photo/samples/payment', payment, { forcePc: getIsYybPc() })
export const photoPayResult = (photoSamplesOrderNo: string) => get<PaidOrder>(`photo/samples/detail/${encodeURIComponent(photoSamplesOrderNo)}`)
export const photoRefund = (photoSamplesOrderNo: string) =>
  post<PhotoServiceRecord>(`photo/samples/apply/refund/${encodeURIComponent(photoSamplesOrderNo)}`)

/** The user is content with the photographs, or wants longer to look at them. */
export const testConfirm = (id: number) => post<PhotoServiceRecord>(`photo/samples/confirm/${id}`)
export const delayConfirm = (id: number, orderNo: string) =>
  post<PhotoServiceRecord>(`photo/samples/delay/confirm/${id}/${encodeURIComponent(orderNo)}`)
