import { getRuntimeRequestDomain } from '@/config/configs'
import { sandboxHost } from '@/config/hosts'
import { askOtherApp, isCancelled } from './otherApp'

interface Order {
  provider: 'wxpay' | 'alipay'
  orderInfo: string | object
}

/** What the provider's app says. Only the service knows whether money has moved. */
export type SdkOutcome = 'success' | 'cancelled' | 'failed'

/** What WeChat's mini programs pay with; no provider is named. */
export type MiniProgramOrder = Record<'timeStamp' | 'nonceStr' | 'package' | 'signType' | 'paySign', string>

const askProviderApp = (order: Order | MiniProgramOrder) => new Promise<SdkOutcome>(resolve => uni.requestPayment({
  ...order as Order,
  success: () => resolve('success'),
  fail: error => resolve(isCancelled(error) ? 'cancelled' : 'failed'),
}))

/** A browser has no such app. When it says nothing, only the service knows more. */
const askProvider = async (order: Order | MiniProgramOrder): Promise<SdkOutcome | 'silent'> =>
  __PHONE__ ? askOtherApp(askProviderApp(order)) : 'failed'

const isAtStandIn = () => Boolean(sandboxHost) && getRuntimeRequestDomain() === sandboxHost

const askUser = (provider: string) => uni.showActionSheet({ title: `${provider}（模拟）`, itemList: ['确认支付', '模拟支付失败'] })
  .then(({ tapIndex }) => tapIndex === 0 ? 'pay' as const : 'fail' as const, () => 'cancel' as const)

/** No real provider knows the orders of the stand-in service, which plays that part too. */
async function askStandIn({ provider, orderInfo }: Order): Promise<SdkOutcome> {
  const outcome = await askUser(provider === 'wxpay' ? '微信支付' : '支付宝')
  const isPaid = await uni.request({ url: `${sandboxHost}/provider/sdk`, method: 'POST', data: { orderInfo, outcome } })
    .then(({ data }) => String(data) === 'true', () => false)
  if (isPaid)
    return 'success'
  return outcome === 'cancel' ? 'cancelled' : 'failed'
}

/** Has WeChat or Alipay take a payment; it stays open for as long as the user needs. */
export const requestPayment = (order: Order) => isAtStandIn() ? askStandIn(order) : askProvider(order)

/** The same for an order of the forwarding service, of which the stand-in service knows nothing. */
export async function requestMiniProgramPayment(order: MiniProgramOrder) {
  if (isAtStandIn())
    return ({ pay: 'success', fail: 'failed', cancel: 'cancelled' } as const)[await askUser('微信支付')]
  return askProvider(order)
}
