import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { PreOrderAmounts } from '@/domain/orders/preOrder'
import type { OrderType } from '@/domain/payment/resultAddress'
import { whileLoading } from '@/composables/loading/whileLoading'
import { pricecancelComma } from '@/domain/money/price'
import { amountsOfOrder } from '@/domain/orders/checkout'
import { isPaid } from '@/domain/payment/payResult'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { fetchOrderDetail, fetchUnpaidOrder } from './verification'

/**
 * Whether the service still asks for the amount that the user has seen, and so may take it. `ask` brings the page up to date and
 * gives what it shows then, or nothing when that failed and the user knows. A new amount is his to confirm by another tap.
 */
export async function isStillAsked(seen: number, ask: () => Promise<number | undefined>): Promise<boolean> {
  const answer = await ask()
  if (answer === undefined)
    return false
  // The service may write it as a text, and group it. What is no number equals nothing, not even itself.
  const [before, now] = [seen, answer].map(amount => Number.parseFloat(pricecancelComma(String(amount))))
  if (now !== before)
    tw($t(Number.isNaN(now) ? 'loading.loadFail' : 'order_confirm.priceUpdated'))
  return now === before
}

const whileReading = <Result>(read: () => Promise<Result>) => whileLoading(read, $t('order_confirm.orderPaying'))

function amountsIn(order: PaidOrder, orderNo: string): Partial<PreOrderAmounts> {
  const amounts = amountsOfOrder(order)
  if (amounts.payFee === undefined)
    throw new Error(`The order ${orderNo} has no amount.`)
  return amounts
}

/** What a new order asks for: its goods may have become dearer while it was created, or its points may be gone. */
export async function readOrderAmounts(orderNo: string, orderType: OrderType): Promise<Partial<PreOrderAmounts>> {
  const order = await whileReading(() => fetchOrderDetail(orderNo, orderType))
  // It asks for nothing more, and tells what it took, with the surcharge.
  return isPaid(order, orderType) ? {} : amountsIn(order, orderNo)
}

/** The same of an order that has been there for a while. Nothing when it is paid: from another page, before a restart, or late. */
export async function readUnpaidAmounts(orderNo: string, orderType: OrderType): Promise<Partial<PreOrderAmounts> | undefined> {
  const order = await whileReading(() => fetchUnpaidOrder(orderNo, orderType))
  return order && amountsIn(order, orderNo)
}
