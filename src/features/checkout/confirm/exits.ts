import type { OrderKind } from './purchase'
import type { Target } from '@/composables/navigation/uigo'
import type { PayOutcome } from '@/modules/payment/paymentManager'
import { PayStatus } from '@/domain/payment/payTypes'
import { $t } from '@/locale'
import { addQuery } from '@/utils/address'

// Where the confirmation leads, by the kind of order and by what happened.

export const AUCTION_WAIT_PAY_URL = '/subPackages/pages/auction/index?statusId=4'
const orderList = '/pages/users/order_list/index'

/** The time that a toast takes to be read. */
const reading = 2000

/** Done in this order. Without `go` the user stays. */
export interface Exit {
  toast?: string
  isSuccess?: boolean
  alert?: string
  wait?: number
  go?: Target
}

/** There is nothing to confirm, so the page gives way. */
export function afterRefusedLoad({ hasAuctionNumber, isAgent }: OrderKind, message: string): Exit {
  if (isAgent)
    return { toast: message, go: 'back' }
  return { toast: message, go: { type: 'closePageGo', path: hasAuctionNumber ? AUCTION_WAIT_PAY_URL : orderList } }
}

export const pointsRefusal = 'PAYMENT_METHOD_NOT_SUPPORTED'

interface Failure { message: string, errorCode?: string, isUnsent?: boolean }

/** `cause` names what the page has to put right besides. */
export function afterFailedCreation(kind: OrderKind, { message, errorCode, isUnsent }: Failure): Exit & { cause?: 'price' | 'points' } {
  // The service hasn't heard of the order, so the next tap can create it.
  if (isUnsent)
    return { toast: message }
  const [code, text] = message.split('|')
  if (kind.isYahoo)
    return { toast: message, go: kind.hasAuctionNumber ? AUCTION_WAIT_PAY_URL : orderList }
  if (kind.isMercariAuction && errorCode === 'AUCTIONS_PRICE_CHECK')
    return { cause: 'price', go: 'back' }
  if (kind.isMercariAuction && code === pointsRefusal)
    return { cause: 'points', toast: $t('mercariAuction.payNoType') }
  if (kind.isMercariAuction)
    return { toast: message, go: AUCTION_WAIT_PAY_URL }
  if (kind.isAgent)
    return { toast: message, wait: reading, go: 'back' }
  if (code === 'SERVER_PHOTO_ACTIVE_FAIL' && text)
    return { toast: text, wait: reading, go: 'back' }
  return { toast: message, wait: reading, go: orderList }
}

/** The user didn't allow the balance to pay: on to where the unpaid order waits. */
export function afterCancelledAuthorization({ isAgent, isMessage, isAuction }: OrderKind): Exit {
  if (isAgent || isMessage)
    return { go: 'back' }
  return { go: isAuction ? AUCTION_WAIT_PAY_URL : { type: 'closePageGo', path: `${orderList}?status=0` } }
}

const waitsAfterSuccess: Partial<Record<string, number>> = { yue: reading, alipay: 1000, internationalalipay: 1000 }
const paidInApps = ['weixin', 'alipay', 'internationalalipay']

export function afterPayment({ isAgent, isAuction }: OrderKind, outcome: Pick<PayOutcome, 'status' | 'payType' | 'resultUrl' | 'message'>): Exit {
  const { status, payType, resultUrl, message } = outcome
  const result = (status: number): Target => ({ type: 'closePageGo', path: addQuery(resultUrl, { status }) })
  // A second tap, as the provider's page opens, would begin a second payment.
  if (status === 'away')
    return { wait: 1000 }
  if (status === 'unknown')
    return { go: result(PayStatus.UNKNOWN) }
  if (status === 'paid')
    return { toast: $t('common.paySuccess'), isSuccess: true, wait: isAgent ? undefined : waitsAfterSuccess[payType], go: result(PayStatus.SUCCESS) }
  if (isAgent)
    return { toast: message, go: result(status === 'cancelled' ? PayStatus.CANCELLED : PayStatus.FAILED) }
  if (status === 'refused')
    return isAuction ? { toast: message, wait: reading, go: AUCTION_WAIT_PAY_URL } : { toast: message }
  return paidInApps.includes(payType) ? { alert: $t('common.payFail'), go: result(PayStatus.CANCELLED) } : { toast: message }
}
