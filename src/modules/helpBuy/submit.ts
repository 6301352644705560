import type { AgentOrderLine, PreOrderRequest } from '@/domain/cart/purchase'
import { purchaseAgentCheckOrder } from '@/api/purchasingAgent'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { safeSetStorageSync } from '@/config/storage'
import { $t } from '@/locale'
import { notePage } from '@/platform/topPage'
import { RequestError } from '@/request/error'
import { checkoutAddress } from '@/tracking/purchase/journey'

/** Has the service check an order, and gives the way to its confirmation; nothing when the user has left the page meanwhile. `from` is where the user returns to after paying. */
export async function submitToAgent(request: PreOrderRequest<AgentOrderLine>, from: 'info' | 'center') {
  const isStillHere = notePage()
  const answer = await whileLoading(() => purchaseAgentCheckOrder(request), $t('loading.submitting'))
  if (!answer?.preOrderNo)
    throw new RequestError('refused')
  if (!isStillHere())
    return undefined
  safeSetStorageSync('PA_orderFrom', from)
  return (query: object = {}) => uigo(checkoutAddress('/pages/users/order_confirm/index', { preOrderNo: answer.preOrderNo, siteValue: 'purchaseAgent', ...query }))
}
