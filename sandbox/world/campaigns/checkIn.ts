/*
 * Holds the sign-in game's fixed tables of rewards, streak milestones, board cells and tasks,
 * along with the state that changes for each player. The reward helpers stand first because the
 * tables below call them while the module loads. playerOf hands out the stored state itself, so
 * callers change it in place, and streakOf turns its signedDays into a number of days in a row.
 */
import type { User } from '../users'
import type { ReminderConfig } from '@/api/checkIn'
import type { CheckInReward, CheckInTask, GridType } from '@/domain/activities/checkIn'
import { day, dayOf } from '../time'

export const points = (rewardNum: number): CheckInReward => ({ rewardTypeCode: 'INTEGRAL', rewardNum, actionStatus: 'VIEW' })
export const spins = (rewardNum: number): CheckInReward => ({ rewardTypeCode: 'DICE_CHANCE', rewardNum, actionStatus: 'USE' })
/**
 * The purchase must be worth ten times the coupon, so coupon(300) needs goods for 3000.
 */
export const coupon = (money: number): CheckInReward =>
  ({ rewardTypeCode: 'COUPON', rewardNum: 1, actionStatus: 'USE', couponDetail: { id: 700, name: '签到专享券', deductionType: 2, money, minPrice: 10 * money, day: 7 } })

export const milestones = [[3, spins(2)], [7, points(50)], [14, coupon(300)], [28, coupon(800)]] as const

const pattern: GridType[] = ['NORMAL', 'TASK', 'LUCKY', 'EMPTY', 'TASK', 'BOX']
/**
 * The pattern of six fills the thirty cells five times over. TASK falls on indexes 1, 4, 7, 10 and
 * so on, by turns odd and even, so both tasks come up.
 */
export const grids = Array.from({ length: 30 }, (_, index) => ({ gridTypeCode: pattern[index % pattern.length] }))
/**
 * TASK and EMPTY have no entry here, so a lookup by cell type can give undefined.
 */
export const gridRewards: Partial<Record<GridType, CheckInReward>> = { NORMAL: points(5), LUCKY: spins(1), BOX: coupon(200) }

export const rightAnswer = 'A,C'
const options = ['拍照验货', '线下试穿', '合箱打包'].map((optionContent, index) => ({ optionCode: 'ABC'[index], optionContent }))
/** Even cells ask a question, odd ones for a look at goods. */
export const tasks = [
  { taskName: '答题赢积分', taskCategoryCode: 'QUESTION_TASK', questionType: 'MULTIPLE_CHOICE', questionTitle: '商品到达日本仓后，可以选择哪些服务？', options, rewards: [points(20)] },
  { taskName: '浏览3件煤炉商品', taskCategoryCode: 'NORMAL_TASK', originSite: 'mercari', browseSeconds: 5, previewProductNum: 3, rewards: [points(10)] },
]

/** The days in a row up to today or, before today's sign-in, up to yesterday. */
export function streakOf(signedDays: string[], now: number): number {
  // Counts back from yesterday and stops at the first gap. A new player signed in 1, 2 and 5 days
  // ago: the loop finds two days and misses the third, so the streak is 2, and today's sign-in
  // makes it 3, the first milestone.
  let days = 0
  while (signedDays.includes(dayOf(now - (days + 1) * day)))
    days++
  return days + Number(signedDays.includes(dayOf(now)))
}

const newPlayer = (now: number) => ({
  cell: 0,
  spins: 2,
  signedDays: [1, 2, 5].map(days => dayOf(now - days * day)),
  rewards: [] as CheckInReward[],
  tasks: [] as (CheckInTask & { end: number })[],
  reminders: { appReminderStatus: 'CLOSE', miniProgramReminderStatus: 'CLOSE' } as ReminderConfig,
})

export function createCheckIn() {
  const players = new Map<User, ReturnType<typeof newPlayer>>()
  return {
    id: 7,
    /** The next points; chance decides when there are none. */
    dice: [] as number[],
    // The state is made on the first request, and `now` matters only then, for the days already
    // signed. The key is the user object itself, not its id.
    playerOf: (user: User, now: number) => players.get(user) ?? players.set(user, newPlayer(now)).get(user)!,
  }
}
