import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { PreOrderAmounts } from '@/domain/orders/preOrder'
import type { OrderType } from '@/domain/payment/resultAddress'
import { whileLoading } from '@/composables/loading/whileLoading'
import { pricecancelComma } from '@/domain/money/price'
import { amountsOfOrder } from '@/domain/orders/checkout'
import { isPaid } from '@/domain/payment/payResult'
import { calculateServiceChargePrice } from '@/domain/payment/surcharge'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { fetchOrderDetail, ifTold, isPaidMeanwhile } from './verification'

/** The service may write it as a text, and group it. */
const numberOf = (amount: unknown) => Number.parseFloat(pricecancelComma(String(amount)))

/**
 * Whether the amount is still the one that the user has seen. `ask` brings the page up to date and gives what it shows then, or
 * nothing when there is nothing to pay any more. A new amount is his to confirm by another tap; where none is told, the service decides.
 */
export async function isStillAsked(seen: number, ask: () => Promise<number | undefined>): Promise<boolean> {
  const answer = await ask()
  if (answer === undefined)
    return false
  const now = numberOf(answer)
  const isSame = Number.isNaN(now) || now === numberOf(seen)
  if (!isSame)
    tw($t('order_confirm.priceUpdated'))
  return isSame
}

const whileReading = <Result>(read: () => Promise<Result>) => whileLoading(read, $t('order_confirm.orderPaying'))

/** Nothing of a paid order, which tells what it took. The surcharge may be in it already. Who has seen no amount is shown any. */
async function dearerAmounts(record: Promise<PaidOrder>, orderType: OrderType, seen: number, payType: string): Promise<Partial<PreOrderAmounts>> {
  const order = await ifTold(record)
  const amounts = order && !isPaid(order, orderType) ? amountsOfOrder(order) : {}
  return amounts.payFee === undefined || amounts.payFee <= calculateServiceChargePrice(numberOf(seen), payType) ? {} : amounts
}

/**
 * What a new order asks for, if that is more than the user has seen: its goods may have become dearer while it was created, or its
 * points may be gone. Otherwise it is empty.
 */
export const readOrderAmounts = (orderNo: string, orderType: OrderType, seen: number, payType = '') =>
  whileReading(() => dearerAmounts(fetchOrderDetail(orderNo, orderType), orderType, seen, payType))

/** The same of an order that has been there for a while. Nothing when it is paid: from another page, before a restart, or late. */
export const readUnpaidAmounts = (orderNo: string, orderType: OrderType, seen: number, payType = '') => whileReading(async () => {
  const record = fetchOrderDetail(orderNo, orderType)
  const [amounts, isDone] = await Promise.all([dearerAmounts(record, orderType, seen, payType), isPaidMeanwhile(orderNo, orderType, () => record)])
  return isDone ? undefined : amounts
})
