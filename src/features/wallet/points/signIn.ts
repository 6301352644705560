import type { SignSummary } from '@/api/points'
import { Add } from '@/utils/decimal'

/** What the four boxes show of the days signed in. */
export const fourDigits = (days = 0) => [...`000${days}`.slice(-4)]

/** After the last day of the cycle a new one begins. */
export const afterSignIn = ({ integral, sumSignDay, signNum }: SignSummary, earned: number, cycleLength: number) => ({
  integral: Add(Math.trunc(Number(integral)), earned),
  sumSignDay: sumSignDay + 1,
  signNum: signNum < cycleLength ? signNum + 1 : 1,
  isDaySign: true,
})
