import type { PayModeItem } from '../payment/payList'
import type { PaySwitches } from '../payment/payment'
import { moveToFront, rankPayList } from '../payment/payList'
import { payTypes } from '../payment/payTypes'

function isOffered({ value }: PayModeItem, switches: PaySwitches): boolean {
  const named = switches[value === 'weixin' ? 'wechatPay' : payTypes[value].key]
  if (named === undefined)
    return value !== 'unionpay'
  return Boolean(named) && value !== 'jkopay' && value !== 'aftee'
}

/** Only here may PayPal have a promotion too. */
function withPaypalPromotion(item: PayModeItem, { paypalPayActivityStatus, paypalPayActivityContent }: PaySwitches): PayModeItem {
  return item.value === 'paypal' && paypalPayActivityStatus ? { ...item, isPromoted: true, title: paypalPayActivityContent || item.title } : item
}

/** The ways to pay for a subscription, the one to preselect first. */
export function subscriptionPayList(all: PayModeItem[], switches: PaySwitches, lastPayType?: string | null): PayModeItem[] {
  const offered = rankPayList(all, switches).filter(item => isOffered(item, switches))
  return moveToFront(offered.map(item => ({ ...withPaypalPromotion(item, switches), payStatus: true })), lastPayType)
}
