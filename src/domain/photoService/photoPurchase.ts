import type { PayModeItem } from '../payment/payList'
import type { PaySwitches } from '../payment/payment'
import { Mul } from '@/utils/decimal'
import { applyFilters, applySwitches, moveToFront, rankPayList } from '../payment/payList'
import { calculateServiceCharge } from '../payment/surcharge'

interface Purchase {
  /** Of the chosen level, in yen. */
  price: number
  /** Those that the user wants to spend, a yen each. */
  points: number
  payType: string
  /** Yuan of one yen. */
  rate: number
  /** The service's switch: without it a surcharge is rounded down, and yuan to two decimals. */
  roundsUp: boolean
}

/** What is shown of a photo service that is bought for an order. The service works the price out itself. */
export function photoAmounts({ price, points, payType, rate, roundsUp }: Purchase) {
  const deduction = Math.min(price, points)
  const total = price - deduction
  const yuan = Mul(total, rate)
  return {
    deduction,
    total,
    yuan: roundsUp ? Math.ceil(yuan) : Math.round(Mul(yuan, 100)) / 100,
    surcharge: calculateServiceCharge(total, payType, roundsUp),
  }
}

const platformsWithoutWeixin = ['ios_other', 'ios_en', 'android_en', 'android_other']

/** The ways to pay for it, the one to preselect first. */
export function photoPayList(list: PayModeItem[], switches: PaySwitches, appPlatform: string, lastPayType?: string | null): PayModeItem[] {
  const hidePay = { weixin: platformsWithoutWeixin.includes(appPlatform) }
  return moveToFront(applyFilters(rankPayList(applySwitches(list, switches), switches), { hidePay }), lastPayType)
}
