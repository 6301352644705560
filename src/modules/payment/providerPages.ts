import type { PagePayType, PayStep } from '@/domain/payment/payStep'
import { uigo } from '@/composables/navigation/uigo'
import { goAntomPay, goUnionPay } from '@/composables/navigation/webPayment'
import { configs } from '@/config/configs'
import { PayStatus } from '@/domain/payment/payTypes'
import { openInSystemBrowser } from '@/platform/systemBrowser'
import { getCurrentPageOptions } from '@/tracking/route'
import { addQuery } from '@/utils/address'

interface Visit {
  orderNo: string
  orderType: string
  /** As the user chose it. */
  payType: string
  resultUrl: string
}

type Open = (url: string, visit: Visit, onFailure: () => void) => unknown

/** By its `action` the client's browser knows to watch for the way back. */
const inClient = (action: string): Open => url => uigo({ path: '/public/webview', data: { url, action } })

const outside = (open: (url: string, onFailure: () => void) => void): Open => (url, _, onFailure) => open(url, onFailure)

/** Only PCs are given a page for WeChat. */
function openWeixin(url: string, { resultUrl }: Visit) {
  const redirect_url = configs.HTTP_H5_URL + addQuery(resultUrl, { status: PayStatus.SUCCESS })
  uigo({ path: '/public/webview', data: { url: addQuery(url, { redirect_url }), isPc: true } })
}

function openAlipay(paymentUrl: string, { orderNo, orderType, payType }: Visit) {
  const data = { appGoPay: true, paymentUrl, out_trade_no: orderNo, type: orderType, payType, gsChain: getCurrentPageOptions().gsChain }
  uigo({ path: '/pages/users/alipay_return/alipay_return', data })
}

/** The browser that suits each page, and where it differs for the purchasing agent's orders and for recharges. */
const browsers: Record<PagePayType, { usual: Open, agent?: Open, recharge?: Open }> = {
  weixin: { usual: openWeixin },
  unionpay: { usual: outside(goUnionPay) },
  antompay: { usual: outside(goAntomPay) },
  jkopay: { usual: outside(openInSystemBrowser) },
  cardpay: { usual: inClient('cardpay') },
  alipay: { usual: openAlipay, agent: inClient('goPay'), recharge: inClient('rechargeAliPay') },
  paypal: { usual: inClient('goPayPal'), agent: inClient('goPay'), recharge: inClient('rechargePayPal') },
  aftee: { usual: inClient('goPayPal'), agent: inClient('goPay') },
}

/** Opens the page of a provider. Only a browser outside of the client can fail to. */
export function openProviderPage({ url, payType }: Extract<PayStep, { type: 'url' }>, visit: Visit, onFailure: () => void) {
  const { usual, agent = usual, recharge = usual } = browsers[payType]
  const open = { agent, recharge }[visit.orderType] ?? usual
  open(url, visit, onFailure)
}
