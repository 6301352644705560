import type { PayModeItem } from '../payment/payList'
import type { PaySwitches } from '../payment/payment'
import { applyFilters, applyWalletSwitches, moveToFront, rankPayList } from '../payment/payList'

/** Only here may PayPal have a promotion too. */
function withPaypalPromotion(item: PayModeItem, { paypalPayActivityStatus, paypalPayActivityContent }: PaySwitches): PayModeItem {
  return item.value === 'paypal' && paypalPayActivityStatus ? { ...item, isPromoted: true, title: paypalPayActivityContent || item.title } : item
}

/** The ways to pay for a subscription, the one to preselect first. */
export function subscriptionPayList(all: PayModeItem[], switches: PaySwitches, lastPayType?: string | null): PayModeItem[] {
  const offered = applyFilters(rankPayList(applyWalletSwitches(all, switches), switches))
  return moveToFront(offered.map(item => withPaypalPromotion(item, switches)), lastPayType)
}
