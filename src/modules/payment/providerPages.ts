import type { PayStep } from '@/domain/payment/payStep'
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

/** By its `action` the client's browser knows to watch for the way back. */
const openInBrowser = (url: string, options: { action: string } | { isPc: true }) => uigo({ path: '/public/webview', data: { url, ...options } })

function openAlipay(paymentUrl: string, { orderNo, orderType, payType }: Visit) {
  const data = { appGoPay: true, paymentUrl, out_trade_no: orderNo, type: orderType, payType, gsChain: getCurrentPageOptions().gsChain }
  uigo({ path: '/pages/users/alipay_return/alipay_return', data })
}

/** Opens the page of a provider in the browser that suits it. */
export function openProviderPage({ url, payType }: Extract<PayStep, { type: 'url' }>, visit: Visit) {
  const isRecharge = visit.orderType === 'recharge'
  const isAgent = visit.orderType === 'agent'
  switch (payType) {
    case 'weixin': {
      const redirect_url = configs.HTTP_H5_URL + addQuery(visit.resultUrl, { status: PayStatus.SUCCESS })
      return openInBrowser(addQuery(url, { redirect_url }), { isPc: true })
    }
    case 'unionpay': return goUnionPay(url)
    case 'antompay': return goAntomPay(url)
    case 'jkopay': return openInSystemBrowser(url)
    case 'cardpay': return openInBrowser(url, { action: 'cardpay' })
  }
  if (isAgent)
    return openInBrowser(url, { action: 'goPay' })
  if (payType === 'alipay')
    return isRecharge ? openInBrowser(url, { action: 'rechargeAliPay' }) : openAlipay(url, visit)
  return openInBrowser(url, { action: isRecharge && payType === 'paypal' ? 'rechargePayPal' : 'goPayPal' })
}
