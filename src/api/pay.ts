import type { PayAnswer, PayConfig, PayRequest, PaySwitches, PayType } from '@/domain/payment/payment'
import { getIsYybPc } from '@/platform/native'
import { get, post, request } from '@/request'

// The same under the names that pay pages know.
export { purchaseAgentPayment as purchaseAgentPay } from './purchasingAgent'
export { getRechargeDetail as topUpPayResult, userQueryPayResult as wechatQueryPayResult } from './wallet'

/** What orders can be paid by, and what all else can. */
export const getPayConfig = () => get<PayConfig>('order/get/pay/config')
export const getPaymentMethod = () => get<PaySwitches>('pay/get/pay/type')
/** What the user paid by last. */
export const getPaymentType = () => get<PayType | '' | null>('pay/type/last')

export const orderPay = (payment: PayRequest) => post<PayAnswer>('pay/payment', payment, { forcePc: getIsYybPc() })

export interface Card {
  card_number: string
  /** Month and year, "05/27". */
  card_expire: string
  security_code: string
  cardholder_name: string
  lang: string
  response: string
}

export const getCardPayToken = (card: Card) => post<{ token: string }>('pay/getCardPayToken', card)

// Whether a payment has arrived.
export const alipayQueryPayResult = (orderNo: string) => get<boolean>('pay/queryAliPayResult', { orderNo })
export const cardPayQueryPayResult = (orderNo: string, payType = 'cardpay') => get<boolean>('pay/queryQrCodePayResult', { orderNo, payType })
export const getJkoPayResult = (orderNo: string) => get<boolean>('pay/getJkoPayResult', { orderNo })
/** Whether the card's bank knows its holder: `mstatus` is then "success". */
export const getCardPay3DResult = (orderNo: string) => get<{ mstatus?: string } | null>('pay/getCardPay3DResult', { orderNo })
/** `message` and `errorCode` may tell why not. */
export const queryPayResultV2 = (query: { orderNo: string, payType: string, outTradeNo?: string }) => request.get<boolean>('pay/queryPayResult/v2', query)

/** What PayPal's page came back with. */
export interface PaypalReturn { orderId: string, paymentId: string, payerId: string, paypal: string }

/** Done when `message` is "ok". */
export const paypalExecutePaymentResult = (result: PaypalReturn) => request.post('pay/paypalExecute', result)
/** Done when `data` is true. */
export const paypalExecutePaymentResultV2 = (result: PaypalReturn) => request.post<boolean>('pay/paypalExecute/v2', result)

export interface TransferPrize { fragmentIden?: string, score?: number | string | null }

/** What paying a forwarding fee has won during the anniversary; it takes the service a moment to know. */
export const getTransferPayPrize = (transNo: string) =>
  get<{ prize?: TransferPrize } | null>('celebration/yearActive/payPrize', { transNo }, { noAuth: true })
