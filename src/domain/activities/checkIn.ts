import type { CouponRecord } from '../coupons/coupon'
import { chinaDay } from '@/utils/serviceTime'

export interface CheckInReward {
  /** Spins of the wheel, points or a coupon. */
  rewardTypeCode: 'DICE_CHANCE' | 'INTEGRAL' | 'COUPON'
  rewardNum: number
  couponDetail?: CouponRecord | null
  /** Empty for what lasts. */
  expireTime?: string | null
  actionStatus?: 'VIEW' | 'USE' | 'USED' | 'EXPIRED'
}

export interface StreakMilestone { ruleDay: number, achieved: boolean, rewards: CheckInReward[] }

export interface Streak { continuousSignDays: number, totalSignDays: number, continuousRewards: StreakMilestone[] }

export type GridType = 'NORMAL' | 'LUCKY' | 'BOX' | 'TASK' | 'EMPTY'

export interface CheckInHome extends Streak {
  /** The skin as JSON. */
  pageConfig?: string
  /** The piece's cell, from 1; 0 before it has entered the board. */
  currentGridNo?: number
  grids: { gridTypeCode: GridType }[]
  monopolyActivityId: number
  /** HTML. */
  ruleArticle: string
  hasProcessingTask: boolean
  diceChance: number
  todaySigned: boolean
}

export interface CheckInTask {
  userTaskId: number
  taskName: string
  /** "NORMAL_TASK" is to look at goods; all others are questions. */
  taskCategoryCode: string
  taskStatus: 'PROCESSING' | 'COMPLETED' | 'EXPIRED'
  countdownSeconds?: number | string
  rewards: CheckInReward[]

  originSite?: string
  browseSeconds?: number
  previewProductNum?: number
  viewedProductIds?: (number | string)[]

  questionType?: string
  questionTitle?: string
  options?: { optionCode: string, optionContent: string }[]
  /** Both are option codes, joined by commas. */
  submitAnswer?: string
  correctAnswer?: string
  isCorrect?: number | boolean | null
}

export interface SignInResult { dailyRewards?: CheckInReward[], continuousRewards?: CheckInReward[], continuousSignDays: number }

export interface Roll {
  beforeGridNo?: number
  monopolyActivityId: number
  dicePoint: number
  rewards?: CheckInReward[]
  task?: CheckInTask | null
}

export const isBrowseTask = (task: CheckInTask) => task.taskCategoryCode === 'NORMAL_TASK'
export const isMultipleChoice = (task: CheckInTask) => task.questionType === 'MULTIPLE_CHOICE'
export const secondsOf = (task: CheckInTask) => Math.max(0, Math.trunc(Number(task.countdownSeconds)) || 0)

/** The service rolled from another cell or in another game than the board shows, or a point that the wheel lacks. */
export const isOutOfStep = (roll: Roll, cell: number, gameId?: number) =>
  (Boolean(roll.beforeGridNo) && roll.beforeGridNo !== cell) || roll.monopolyActivityId !== gameId || ![1, 2, 3, 4, 5, 6].includes(Number(roll.dicePoint))

export function outcomeOf({ task, rewards }: Roll) {
  if (task)
    return isBrowseTask(task) ? 'task' : 'answer'
  return rewards?.length ? 'congrats' : 'encourage'
}

/** The choice after a tap on an option, in the order of the options. */
export function chooseOption(task: CheckInTask, chosen: string[], code: string): string[] {
  if (!isMultipleChoice(task))
    return [code]
  return (task.options ?? []).map(option => option.optionCode).filter(other => chosen.includes(other) !== (other === code))
}

export const codesOf = (answer = '') => answer.split(',').filter(Boolean)

/** Spins of the day are good until three minutes past midnight. */
export const isForTodayOnly = ({ rewardTypeCode, expireTime }: CheckInReward, now: number) =>
  rewardTypeCode === 'DICE_CHANCE' && Boolean(expireTime?.startsWith(`${chinaDay(now + 86_400_000)} 00:03`))

/** What today's sign-in has brought, as far as the streak and the user's rewards tell. */
export const signInFrom = ({ continuousSignDays, continuousRewards }: Streak, rewards: CheckInReward[], now: number): SignInResult => ({
  continuousSignDays,
  dailyRewards: rewards.filter(reward => isForTodayOnly(reward, now)),
  continuousRewards: continuousRewards.find(({ ruleDay }) => ruleDay === continuousSignDays)?.rewards,
})

/** The first day of the month that is so many months away, in UTC fields. */
export const monthFrom = (day: Date, months = 0) => new Date(Date.UTC(day.getUTCFullYear(), day.getUTCMonth() + months, 1))

/** Six weeks from a Sunday on, around the month that begins on `first`. */
export function calendarDays(first: Date, signedDays: string[], now: number) {
  const today = chinaDay(now)
  return Array.from({ length: 42 }, (_, index) => {
    const day = new Date(first.getTime() + (index - first.getUTCDay()) * 86_400_000)
    const date = day.toISOString().slice(0, 10)
    const isOwn = day.getUTCMonth() === first.getUTCMonth()
    const isSigned = isOwn && signedDays.includes(date)
    return { date, number: day.getUTCDate(), isSigned, isToday: isOwn && date === today, isDisabled: !isOwn || (date < today && !isSigned) }
  })
}
