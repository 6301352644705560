import type { User } from './users'
import type { GrowthRecord } from '@/api/membership'
import type { LevelTaskType, VipInfo } from '@/domain/membership/membership'
import { defaultLevels } from '@/domain/membership/levels'
import { chinaTime, day, dayOf } from './time'

export interface Member {
  experience: number
  /** The newest first. */
  log: GrowthRecord[]
  /** The ids of the gifts. */
  claimed: Set<number>
  /** How often each task has been rewarded. */
  rewarded: Partial<Record<LevelTaskType, number>>
  /** The tasks that only the client can see done. */
  reported: Set<LevelTaskType>
  doubledOn?: string
}

/** Of an order that was paid so many yen. */
export const growthOf = (yen: number) => Math.floor(yen / 50)
export const growthOfReceipt = 50

const usualGrowth = [0, 420, 2300, 12_800, 68_000, 880_000, 5_200_000]
const pastReasons = [['购买商品', 136], ['每日签到', 3], ['手动收货', 50], ['浏览商品', 10], ['连续未登录扣除', -3]] as const

const entry = (title: string, amount: number, time: number): GrowthRecord =>
  ({ title, type: amount > 0 ? 1 : 2, experience: Math.abs(amount), createTime: chinaTime(time) })

/** A user's side of the membership, which begins with a past that fits the grade. */
export function memberOf(user: User, now: number): Member {
  const pastEntry = (_: unknown, at: number) => {
    const [title, amount] = pastReasons[at % pastReasons.length]
    return entry(title, amount, now - (at + 1) * 1.3 * day)
  }
  return user.member ??= {
    experience: usualGrowth[user.info.grade - 1],
    log: Array.from({ length: user.info.grade > 1 ? 45 : 0 }, pastEntry),
    claimed: new Set(),
    rewarded: {},
    reported: new Set(),
  }
}

/** Adds growth, twice over on a day that is doubled, and lets the grade follow. */
export function grow(user: User, title: string, amount: number, now: number) {
  const member = memberOf(user, now)
  const gain = member.doubledOn === dayOf(now) ? 2 * amount : amount
  member.experience += gain
  member.log.unshift(entry(title, gain, now))
  const grade = defaultLevels.filter(({ experience }) => experience <= member.experience).length
  Object.assign(user.info, { grade, level: grade, vipName: `V${grade}` })
}

export const reachedAt = ({ info }: User, grade: number, now: number) => now - Math.max(0, info.grade - grade) * 70 * day - day

export function vipInfoOf(user: User, now: number): VipInfo {
  const { grade, integral, avatar, birthday } = user.info
  const { experience, doubledOn } = memberOf(user, now)
  return {
    grade,
    experience,
    integral,
    avatar,
    birthday,
    multiple: doubledOn === dayOf(now),
    maxLevelGrowth: defaultLevels.at(-1)!.experience,
    vipTime: dayOf(reachedAt(user, grade, now)),
    activeDays: Math.round((now - reachedAt(user, 1, now)) / day),
    userLevelList: defaultLevels,
    userLevelGradeMedalRecordList: defaultLevels.slice(0, grade).map(level => ({ levelId: level.id, createTime: chinaTime(reachedAt(user, level.grade, now)) })),
  }
}
