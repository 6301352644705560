import type { VipInfo, VipLevel } from './membership'

export const TOP_GRADE = 7
/** From this grade on members have a customer service of their own. */
export const SERVICE_GRADE = 6

const names = ['剁手萌新', '尝鲜小友', '潜力买手', '日淘猎手', '实力买家', '绝对领袖', 'Brisoma巅峰']
const thresholds = [0, 151, 1001, 5001, 25_001, 150_001, 5_000_001]

export const grades = names.map((_, index) => index + 1)
export const medalOf = (grade: number) => `/static/membership/medal${grade}.svg`

/** What is shown until the service has told its own. */
export const defaultLevels: VipLevel[] = grades.map(grade => ({
  id: grade,
  grade,
  name: names[grade - 1],
  levelName: names[grade - 1],
  experience: thresholds[grade - 1],
  gradeMedal: medalOf(grade),
}))

/** The level that a number or the text of an address names. */
export const getMatchLevel = (level: unknown) => defaultLevels.find(({ grade }) => grade === Number(level))

/** How a level lies to the member's own. */
export type Standing = 'passed' | 'own' | 'locked'

export function standingOf(grade: number, ownGrade: number): Standing {
  if (grade === ownGrade)
    return 'own'
  return grade < ownGrade ? 'passed' : 'locked'
}

export interface Progress {
  standing: Standing
  /** The member holds the top level, and this is it. */
  isTop: boolean
  /** The most growth that still belongs to the level. */
  target: number
  /** What is missing to the next level. */
  remaining: number
  /** 0 to 1: all growth against the target, not only that within the level. */
  share: number
}

export function progressOf(member: Pick<VipInfo, 'grade' | 'experience' | 'userLevelList'>, level: VipLevel): Progress {
  const standing = standingOf(level.grade, member.grade)
  const next = member.userLevelList.find(({ grade }) => grade === level.grade + 1)
  const target = (next ?? level).experience - 1
  const reached = target > 0 ? Math.min(1, Math.max(0, member.experience / target)) : 0
  return {
    standing,
    isTop: !next && standing !== 'locked',
    target,
    remaining: next ? Math.max(0, next.experience - member.experience) : 0,
    share: { passed: 1, own: reached, locked: 0 }[standing],
  }
}

/** The day on which the member earned the medal of a level. */
export const medalDay = ({ userLevelGradeMedalRecordList }: VipInfo, level: VipLevel) =>
  userLevelGradeMedalRecordList.find(({ levelId }) => levelId === level.id)?.createTime.split(' ')[0]

export function pointsText(points: number | string | null = ''): string {
  const text = String(points ?? '')
  return text.length > 9 ? `${text.slice(0, 9)}...` : text || '0'
}

/** A grade is celebrated when it is above one that was known before, and only once. */
export const isNewGrade = (grade: number, known: (number | undefined)[], celebrated: number[]) =>
  known.some(earlier => earlier && grade > earlier) && !celebrated.includes(grade)
