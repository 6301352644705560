import type { AgentOrderLine, PreOrderRequest } from '../cart/purchase'
import type { OrderLineRecord } from './order'

const asOrdered = (line: OrderLineRecord): AgentOrderLine => ({
  externalProductUrl: line.externalProductUrl ?? '',
  image: line.image,
  originSite: line.originSite ?? '',
  remarks: line.remarks ?? '',
  isNew: line.isNew,
  productName: line.storeName,
  suk: line.sku ?? '',
  productNum: line.cartNum,
  price: Number(line.price),
  linkedFee: Number(line.linkedFee ?? 0),
  freight: Number(line.freight ?? 0),
})

/** With what the staff changed. Only the postage can be changed to nothing. */
function asAdjusted(line: OrderLineRecord): AgentOrderLine {
  const ordered = asOrdered(line)
  return {
    ...ordered,
    listId: line.listId,
    productNum: line.updateNumber || ordered.productNum,
    price: Number(line.updatePrice) || ordered.price,
    linkedFee: Number(line.updateLinkedFee) || ordered.linkedFee,
    freight: Number(line.updatePayPostage ?? ordered.freight),
  }
}

/** Asks the purchasing agent for the goods of an application once more. */
export function agentPreOrder(lines: OrderLineRecord[], { isAdjusted = false } = {}): PreOrderRequest<AgentOrderLine> {
  const orderDetails = lines.map(isAdjusted ? asAdjusted : asOrdered)
  return { orderDetails, originSite: orderDetails[0]?.originSite, preOrderType: 'PurchaseAgent' }
}
