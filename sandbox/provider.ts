import type { FastifyInstance } from 'fastify'
import type { World } from './world'
import type { Attempt, ProviderOutcome } from './world/buying/payments'
import { formatPayMethodLabel, PayStatus } from '@/domain/payment/payTypes'
import { buildPayResultUrl, payResultPage } from '@/domain/payment/resultAddress'
import { addQuery } from '@/utils/address'

const alipayReturnPage = '/pages/users/alipay_return/alipay_return'

const html = (body: string) => `<!doctype html>
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1"><title>模拟收银台</title>
<style>
  body { max-width: 420px; margin: 0 auto; padding: 48px 24px; font: 15px sans-serif; text-align: center; color: #282828; background: #fff }
  p { color: #888 }
  button { display: block; width: 100%; margin-top: 12px; padding: 13px; border: 0; border-radius: 8px; font: inherit; background: #f3f3f5 }
  button[value=pay] { margin-top: 40px; color: #fff; background: #1b7cf5 }
</style>
${body}`

/** Its form is sent as an address: a frame of the client can keep that out of the history of the client's pages. */
const till = ({ payType, total, invoice, outTradeNo }: Attempt) => html(`
<p>模拟收银台 · ${formatPayMethodLabel(payType).split(' ')[1]}</p>
<h1>${total.toLocaleString('en')}日元</h1>
<p>${invoice.orderNo}</p>
<form>
  <input type="hidden" name="trade" value="${outTradeNo}">
  <button name="outcome" value="pay">确认支付</button>
  <button name="outcome" value="cancel">取消支付</button>
  <button name="outcome" value="fail">模拟支付失败</button>
</form>`)

/** The client's own browser takes over as this page loads. A tab that the client opened closes; any other becomes the client. */
const returnPage = html(`
<p>请返回 Brisoma 查看支付结果</p>
<script>
  if (window === top && !window.plus) {
    close()
    if (!closed) location.replace('/#' + location.pathname + location.search)
  }
</script>`)

/** Where the provider sends the user afterwards: a page of the web mall that the client has too. */
function wayBack({ payType, outTradeNo, invoice: { orderNo, kind } }: Attempt, outcome: ProviderOutcome): string {
  const payment = { orderNo, orderType: kind, payType }
  if (payType === 'internationalalipay' && outcome === 'pay')
    return addQuery(alipayReturnPage, { out_trade_no: orderNo, type: kind, payType })
  if (payType === 'paypal' && outcome !== 'fail')
    return buildPayResultUrl({ ...payment, ...outcome === 'pay' ? { paypal: 'success', paymentId: outTradeNo, PayerID: 'payer' } : { paypal: 'cancel' } })
  return buildPayResultUrl({ ...payment, status: { pay: PayStatus.SUCCESS, cancel: PayStatus.CANCELLED, fail: PayStatus.FAILED }[outcome] })
}

/** Plays all pay providers: their web pages, and what their apps would tell the service. */
export function provider(server: FastifyInstance, world: () => World) {
  server.get<{ Querystring: { trade: string, outcome?: ProviderOutcome } }>('/provider/pay', ({ query: { trade, outcome } }, reply) => {
    const { payments } = world()
    const attempt = payments.findAttempt(trade)
    if (attempt?.state !== 'open')
      return reply.type('text/html').send(html('<p>交易不存在或已关闭</p>'))
    if (!outcome)
      return reply.type('text/html').send(till(attempt))
    payments.finish(attempt, outcome)
    return reply.redirect(wayBack(attempt, outcome), 303)
  })

  server.post<{ Body: { orderInfo: string | { prepayid: string }, outcome: ProviderOutcome } }>('/provider/sdk', async ({ body: { orderInfo, outcome } }) => {
    const { payments } = world()
    const attempt = payments.findAttempt(typeof orderInfo === 'string' ? new URLSearchParams(orderInfo).get('out_trade_no') ?? '' : orderInfo.prepayid)
    if (attempt?.state !== 'open')
      return false
    payments.finish(attempt, outcome)
    return outcome === 'pay'
  })

  for (const page of [payResultPage, alipayReturnPage])
    server.get(page, (_, reply) => reply.type('text/html').send(returnPage))
}
