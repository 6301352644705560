/*
 * Submits an order to the agent again, unchanged or with the staff's changes, and opens an order's
 * details.
 */
import type { AgentOrder } from '@/api/purchasingAgent'
import { uigo } from '@/composables/navigation/uigo'
import { $t } from '@/locale'
import { submitToAgent } from '@/modules/helpBuy/submit'
import { tw } from '@/platform/toast'
import { adjustedOrder, sameOrder } from './review'

export async function anotherOrder(order: AgentOrder) {
  const goConfirm = await submitToAgent(sameOrder(order), 'center')
  // Without a function to go on with, the user stays where he is.
  goConfirm?.()
}

export async function resubmit(order: AgentOrder) {
  const goConfirm = await submitToAgent(adjustedOrder(order), 'center')
  goConfirm?.({ type: 'resubmit' })
}

export function goOrderDetail({ proxyPurchaseNo }: AgentOrder, tab: number) {
  // An order without this number has no details to open, only a message.
  if (!proxyPurchaseNo)
    return tw($t('order_list.detailErrorById'))
  uigo({ path: '/subPackages/pagesOther/order_details/index', data: { order_id: proxyPurchaseNo, auditOrder: String(tab) } })
}
