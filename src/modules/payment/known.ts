import type { PayOutcome } from './paymentManager'

/** Money may be moving, and nobody knows how it went. */
export const isOpen = ({ status }: PayOutcome) => status === 'away' || status === 'unknown'

/** The newest try to pay each order, in this run of the client. Whichever page began it, all that sell the order go by it. */
const tries = new Map<string, PayOutcome>()

export const newestTry = (orderNo: string) => tries.get(orderNo)

export function noteTry(outcome: PayOutcome): PayOutcome {
  if (outcome.orderNo)
    tries.set(outcome.orderNo, outcome)
  return outcome
}

/** What the service has told the result page, which may lie above the page that began the payment. */
export function noteResult(orderNo: string, isPaid: boolean) {
  const tried = tries.get(orderNo)
  if (tried)
    noteTry({ ...tried, status: isPaid ? 'paid' : 'failed' })
}
