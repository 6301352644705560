import { getRuntimeRequestDomain } from '@/config/configs'
import { sandboxHost } from '@/config/hosts'

interface Order {
  provider: 'wxpay' | 'alipay'
  orderInfo: string | object
}

/** What the provider's app says. Only the service knows whether money has moved. */
export type SdkOutcome = 'success' | 'cancelled' | 'failed'

const askProviderApp = (order: Order) => new Promise<SdkOutcome>(resolve => uni.requestPayment({
  ...order,
  success: () => resolve('success'),
  fail: ({ errMsg = '' }) => resolve(/cancel/i.test(errMsg) ? 'cancelled' : 'failed'),
}))

/** No real provider knows the orders of the stand-in service, which plays that part too. */
async function askStandIn({ provider, orderInfo }: Order): Promise<SdkOutcome> {
  const title = `${provider === 'wxpay' ? '微信支付' : '支付宝'}（模拟）`
  const outcome = await uni.showActionSheet({ title, itemList: ['确认支付', '模拟支付失败'] })
    .then(({ tapIndex }) => tapIndex === 0 ? 'pay' : 'fail', () => 'cancel')
  const isPaid = await uni.request({ url: `${sandboxHost}/provider/sdk`, method: 'POST', data: { orderInfo, outcome } })
    .then(({ data }) => String(data) === 'true', () => false)
  if (isPaid)
    return 'success'
  return outcome === 'cancel' ? 'cancelled' : 'failed'
}

/** Has WeChat or Alipay take a payment; it stays open for as long as the user needs. A browser has neither. */
export async function requestPayment(order: Order): Promise<SdkOutcome> {
  if (sandboxHost && getRuntimeRequestDomain() === sandboxHost)
    return askStandIn(order)
  return __PHONE__ ? askProviderApp(order) : 'failed'
}
