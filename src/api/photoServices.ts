import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { PayAnswer, PayRequest } from '@/domain/payment/payment'
import type { AfterSalesRequest, PhotoServiceDetail, PhotoServiceRecord } from '@/domain/photoService/photoService'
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
/** A larger service in place of one that the warehouse found too small. */
export const serviceUpgrade = (payment: PhotoServicePayRequest & { rejectPhotoSamplesOrderNo: string }) =>
  post<PayAnswer>('photo/samples/upgrade/payment', payment, { forcePc: getIsYybPc() })
export const photoPayResult = (photoSamplesOrderNo: string) => get<PaidOrder>(`photo/samples/detail/${encodeURIComponent(photoSamplesOrderNo)}`)
export const photoRefund = (photoSamplesOrderNo: string) =>
  post<PhotoServiceRecord>(`photo/samples/apply/refund/${encodeURIComponent(photoSamplesOrderNo)}`)

// `no` is the number of the photo service.
export const getServiceDetailsApi = (no: string) => get<PhotoServiceDetail>(`photo/samples/photoDetail/${encodeURIComponent(no)}`)
export const addMark = (remark: { photoSampleNo: string, mark: string }) => post('photo/samples/addMark', remark)
export const editIsUnpack = (choice: { photoSamplesOrderNo: string, isUnpack: number }) => post('photo/samples/editIsUnpack', choice)
export const cancelPhotoSamples = (no: string) => post(`photo/samples/cancelPhotoSamples/${encodeURIComponent(no)}`)
export const applyRephoto = (no: string, kind: number) => post(`photo/samples/rephoto/${encodeURIComponent(no)}/${kind}`)
export const cancelRevokeRephoto = (no: string) => post(`photo/samples/revokeRephoto/${encodeURIComponent(no)}`)
export const applyForAfterSales = (complaint: AfterSalesRequest) => post('photo/samples/apply/sales', complaint)
export const cancelApplyAfterSales = (no: string, saleId: number | string) =>
  post(`photo/samples/revokeSales/${encodeURIComponent(no)}/${encodeURIComponent(saleId)}`)

/** The user is content with the photographs, or wants longer to look at them. */
export const testConfirm = (id: number) => post<PhotoServiceRecord>(`photo/samples/confirm/${id}`)
export const delayConfirm = (id: number, orderNo: string) =>
  post<PhotoServiceRecord>(`photo/samples/delay/confirm/${id}/${encodeURIComponent(orderNo)}`)
