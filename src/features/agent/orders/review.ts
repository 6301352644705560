import type { AgentOrder, AgentOrderProduct } from '@/api/purchasingAgent'
import type { AgentOrderLine, PreOrderRequest } from '@/domain/cart/purchase'
import { agentPreOrder } from '@/domain/orders/agentOrder'

/** How the staff's review stands, by the codes that the service and the page's address use. */
export const REVIEW = { pending: 0, approved: 1, failed: 2, refunded: 3 }

export const reviewTabs = [
  { value: REVIEW.pending, text: 'purchasingAgent.pendingReview' },
  { value: REVIEW.approved, text: 'purchasingAgent.approvedByReview' },
  { value: REVIEW.failed, text: 'purchasingAgent.auditFailed' },
  { value: REVIEW.refunded, text: 'purchasingAgent.refunded' },
] as const

/** What the one button of a card does. */
export function actionOf({ createType, isShow, purchaseAgentDataList: lines }: AgentOrder, tab: number) {
  if (tab === REVIEW.pending)
    return 'refund'
  if (tab === REVIEW.approved && createType !== 1)
    return lines.length === 1 ? 'again' : 'addToCart'
  return tab === REVIEW.failed && isShow ? 'resubmit' : undefined
}

const asOrderLine = (line: AgentOrderProduct) => ({ ...line, storeName: line.productName, sku: line.suk, cartNum: line.number })

/** The order once more, as it was. */
export function sameOrder({ originSite, purchaseAgentDataList: lines }: AgentOrder): PreOrderRequest<AgentOrderLine> {
  const request = agentPreOrder(lines.map(asOrderLine))
  return { ...request, originSite, orderDetails: request.orderDetails.map((line, place) => ({ ...line, listId: lines[place].id })) }
}

/** The order with what the staff changed. */
export const adjustedOrder = (order: AgentOrder) => agentPreOrder(order.purchaseAgentDataList.map(asOrderLine), { isAdjusted: true })
