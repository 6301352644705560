import type { PayAnswer } from './payment'
import type { OfferedPayType } from './payTypes'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'
import { isOfferedPayType, normalizePayType } from './payTypes'

export interface WeixinOrder {
  appid: string
  noncestr: string
  package: 'Sign=WXPay'
  partnerid: string
  prepayid: string
  timestamp: number
  sign: string
}

/** What the phone's payment service is asked. */
export type SdkOrder = { provider: 'wxpay', orderInfo: WeixinOrder } | { provider: 'alipay', orderInfo: string }

/** Those that are paid on a web page; both kinds of Alipay have the same. */
export type PagePayType = Exclude<OfferedPayType, 'yue' | 'internationalalipay'>

/** What the answer to a pay call asks of the client. */
export type PayStep
  = | { type: 'direct' }
    | { type: 'sdk', order: SdkOrder }
    | { type: 'url', url: string, payType: PagePayType }
    | { type: 'invalid', error: string }

type Handler = (answer: PayAnswer, hasCard: boolean) => PayStep

const invalid = (error: string): PayStep => ({ type: 'invalid', error })

/** The address is opened in a browser, so nothing but a web page will do. */
const page = (payType: PagePayType, url: unknown, error: string): PayStep =>
  typeof url === 'string' && /^https?:\/\//i.test(url) ? { type: 'url', url, payType } : invalid(error)

const weixin: Handler = ({ payType, jsConfig, qrCodeUrl }) => {
  if (payType === 'pc' || payType === 'weixinh5')
    return page('weixin', jsConfig?.mwebUrl || qrCodeUrl, 'mwebUrl is required for H5 payment')
  if (!jsConfig)
    return invalid('jsConfig is required')
  const { appId: appid, nonceStr: noncestr, partnerid, packages: prepayid, timeStamp, paySign: sign } = jsConfig
  const orderInfo: WeixinOrder = { appid, noncestr, package: 'Sign=WXPay', partnerid, prepayid, timestamp: Number(timeStamp), sign }
  return { type: 'sdk', order: { provider: 'wxpay', orderInfo } }
}

const alipay: Handler = ({ alipayRequest }) => {
  if (!alipayRequest)
    return invalid('alipayRequest is required')
  if (!alipayRequest.includes('paymentUrl'))
    return { type: 'sdk', order: { provider: 'alipay', orderInfo: alipayRequest } }
  const request = parseJson(alipayRequest)
  return page('alipay', isRecord(request) && request.paymentUrl, 'Invalid alipayRequest format')
}

const handlers: Record<OfferedPayType, Handler> = {
  weixin,
  alipay,
  internationalalipay: alipay,
  paypal: answer => page('paypal', answer.paypalPayConfig?.paypalWebUrl, 'PayPal URL is required'),
  cardpay: ({ cardPayHtmlKey, qrCodeUrl }, hasCard) => page('cardpay', (!hasCard && qrCodeUrl) || cardPayHtmlKey || qrCodeUrl, 'Card payment URL is required'),
  unionpay: answer => page('unionpay', answer.qrCodeUrl, 'UnionPay URL is required'),
  antompay: answer => page('antompay', answer.antomPayResultVo?.normalUrl, 'antomPayResultVo.normalUrl is required'),
  aftee: answer => page('aftee', answer.afteeResultVo?.paymentUrl, 'Aftee payment URL is required'),
  jkopay: answer => page('jkopay', answer.onlinePayJsResultVo?.paymentUrl, 'JkoPay payment URL is required'),
  yue: () => ({ type: 'direct' }),
}

/** The service decides how to go on: the `payType` of its answer need not be the one that was asked for. Without a card one is entered at the provider. */
export function nextPayStep(answer: PayAnswer, hasCard = false): PayStep {
  const payType = normalizePayType(answer.payType)
  return isOfferedPayType(payType) ? handlers[payType](answer, hasCard) : invalid(`Unknown payment type: ${answer.payType}`)
}
