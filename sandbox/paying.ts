/*
 * Plays the providers' side of a pay call. The caller's invoice is found first, and an attempt is
 * then begun on it, whose answer carries what the client needs to go on, in the shape that the
 * payment type calls for. Authorizations and card tokens are checked before the attempt begins, so
 * a refused call leaves none behind.
 */
import type { FastifyRequest } from 'fastify'
import type { World } from './world'
import type { Attempt, Invoice } from './world/buying/payments'
import type { PayAnswer, PayRequest } from '@/domain/payment/payment'
import { userOf } from './caller'
import { Refusal } from './envelope'

type Way = Pick<PayRequest, 'payType'> & Partial<Pick<PayRequest, 'payChannel' | 'payAuthorizationToken' | 'cardPayToken'>>

/** The caller's invoice of that number. */
export function invoiceOf(request: FastifyRequest, world: World, orderNo: string): Invoice {
  const user = userOf(request, world)
  const invoice = world.payments.find(orderNo)
  // A missing invoice has no user and so fails the same test as somebody else's, with the same
  // refusal. Guests were refused by userOf, so user is never undefined here.
  if (invoice?.user !== user)
    throw new Refusal(500, '订单不存在')
  return invoice
}

/** What each provider wants the client to have; `page` is where it takes the payment. */
function handOver({ payType, outTradeNo, total }: Attempt, page: string, { payChannel = '', cardPayToken }: Way): Partial<PayAnswer> {
  const jsConfig = { appId: 'stand-in', nonceStr: outTradeNo, partnerid: '1', packages: outTradeNo, timeStamp: '1767225600', paySign: 'stand-in' }
  switch (payType) {
    // For the pc channel payType becomes pc, which replaces weixin in the answer because
    // startPayment spreads these fields last. Channels that begin with weixinApp get the bare
    // config, others nothing.
    case 'weixin': return payChannel === 'pc' ? { payType: 'pc', jsConfig: { ...jsConfig, mwebUrl: page } } : payChannel.startsWith('weixinApp') ? { jsConfig } : {}
    case 'alipay': return { alipayRequest: `out_trade_no=${outTradeNo}&total_amount=${total}` }
    case 'internationalalipay': return { alipayRequest: JSON.stringify({ paymentUrl: page }) }
    case 'paypal': return { paypalPayConfig: { paypalWebUrl: page } }
    case 'cardpay': return cardPayToken ? { cardPayHtmlKey: page } : { qrCodeUrl: page }
    case 'unionpay': return { qrCodeUrl: page }
    case 'antompay': return { antomPayResultVo: { normalUrl: page } }
    case 'jkopay': return { onlinePayJsResultVo: { paymentUrl: page } }
    case 'aftee': return { afteeResultVo: { paymentUrl: page } }
    case 'yue':
    case 'offline': return {}
  }
}

/** The answer to any pay call. */
export function startPayment({ protocol, host }: FastifyRequest, { payments }: World, invoice: Invoice, way: Way): PayAnswer {
  const { payType, payAuthorizationToken, cardPayToken } = way
  if (payType === 'yue' && !payments.isAuthorized(invoice, payAuthorizationToken))
    throw new Refusal(500, '支付授权已失效，请重新验证')
  // delete tells whether the token was there and spends it in the same step, so a second call with
  // it is refused.
  if (cardPayToken && !payments.cardTokens.delete(cardPayToken))
    throw new Refusal(500, '信用卡信息已失效，请重新填写')
  const attempt = payments.begin(invoice, payType)
  const { outTradeNo } = attempt
  // With two parameters, as real ones have: the second is lost by whoever passes the address on unencoded.
  const page = `${protocol}://${host}/provider/pay?lang=zh&trade=${outTradeNo}`
  return { payType, ...invoice.kind === 'recharge' && { status: true }, orderNo: invoice.orderNo, outTradeNo, ...handOver(attempt, page, way) }
}
