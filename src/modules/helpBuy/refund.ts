import type { AgentOrder } from '@/api/purchasingAgent'
import { cancelPurchaseAgentOrder, getPurchaseAgentOrderDetail } from '@/api/purchasingAgent'
import { withRecheck } from '@/composables/loading/recheck'
import { isLive } from '@/domain/orders/orderButtons'

/** Gives an application to the purchasing agent up, and asks for the money back. `reload` shows how it stands when that fails. */
export const refundApplication = ({ purchaseAgentId, proxyPurchaseNo }: Pick<AgentOrder, 'purchaseAgentId' | 'proxyPurchaseNo'>, reload: () => unknown) => withRecheck(
  () => cancelPurchaseAgentOrder(purchaseAgentId),
  async () => !isLive(await getPurchaseAgentOrderDetail({ proxyPurchaseNo })),
  reload,
)
