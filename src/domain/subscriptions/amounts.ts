import { Mul } from '@/utils/decimal'
import { calculateServiceCharge, isSurcharged } from '../payment/surcharge'

/** What a keyword subscription costs, in yen. The service knows a plan by its place here. */
export const plans = [{ days: 3, price: 50 }, { days: 10, price: 150 }, { days: 30, price: 300 }]

/** The service's `isFirst` is false, odd as that reads, for who gets the shortest plan for nothing. Unknown is not free. */
export const isFreePlan = (plan: number | undefined, isFirst: boolean | undefined) => plan === 0 && isFirst === false

export const planPrice = (plan: number | undefined, isFirst: boolean | undefined) => isFreePlan(plan, isFirst) ? 0 : plans[plan ?? -1]?.price ?? 0

export interface Purchase {
  price: number
  /** All that the user has; one takes a yen off. */
  points: number
  usesPoints: boolean
  payType?: string
  /** Yuan of one yen. */
  rate?: number | string | null
  /** Fractions go up rather than down. */
  roundsUp: boolean
}

export function amountsOf({ price, points, usesPoints, payType = '', rate, roundsUp }: Purchase) {
  const round = roundsUp ? Math.ceil : Math.floor
  const deduction = usesPoints ? Math.min(points, price) : 0
  const due = price - deduction
  const hasSurcharge = isSurcharged(payType)
  const surcharge = calculateServiceCharge(due, payType, roundsUp)
  const total = due + surcharge
  return {
    deduction,
    pointsLeft: points - deduction,
    total,
    /** Absent where there is none to tell of. */
    surcharge: hasSurcharge && due > 0 ? surcharge : undefined,
    /** An estimate, for the pay types without a surcharge. */
    yuan: hasSurcharge || !Number(rate) ? undefined : round(Number(Mul(total, rate!).toFixed(2))),
  }
}
