import type { LevelTask, LevelTaskType } from './membership'
import { isAgentSite, isSameSite } from '../sites/siteList'

export const PUSH_TASK = 'OPEN_APP_MESSAGE_NOTIFICATION'

const daily: LevelTaskType[] = ['SIGN_IN', 'VIEW_ARTICLE', 'LIKE_ARTICLE', 'VIEW_PRODUCT']
const speedUp: LevelTaskType[] = ['MANUAL_RECEIPT', 'BUY_PRODUCT']

/** Its count is full, and no reward is left to claim. */
export const isFinished = ({ hasReward, limitNum, completeNum }: LevelTask) => !hasReward && Boolean(limitNum) && limitNum === completeNum

/** One task for each of the kinds that there are, in their order; of two of a kind the later one. */
function pick(tasks: LevelTask[], kinds: LevelTaskType[]): LevelTask[] {
  const byKind = new Map(tasks.map(task => [task.levelTaskType, task]))
  return kinds.flatMap(kind => byKind.get(kind) ?? [])
}

export function pushTaskOf(tasks: LevelTask[]): LevelTask | undefined {
  return pick(tasks, [PUSH_TASK, 'OPEN_MINI_PROGRAM_MESSAGE_NOTIFICATION'])[0]
}

/** The groups of the newer centre. A popular task is done once, and leaves then. */
export function groupTasks(tasks: LevelTask[]) {
  const popular = pick(tasks, ['COMPLETE_USER_INFO', 'FOLLOW_OFFICIAL_RED_SHOE', 'FAVORABLE_COMMENT']).concat(pushTaskOf(tasks) ?? [])
  return { popular: popular.filter(task => !isFinished(task)), speedUp: pick(tasks, speedUp), daily: pick(tasks, daily) }
}

/** The list of the classic centre: the profile comes first until it is done, then last. */
export function classicTasks(tasks: LevelTask[]): LevelTask[] {
  const firstWins = [...tasks].reverse()
  const profile = pick(firstWins, ['COMPLETE_USER_INFO'])
  const others = pick(firstWins, ['VIEW_ARTICLE', 'VIEW_PRODUCT', 'LIKE_ARTICLE', 'SIGN_IN', 'BUY_PRODUCT', 'MANUAL_RECEIPT'])
  return profile.some(isFinished) ? [...others, ...profile] : [...profile, ...others]
}

export function getReportTaskType({ levelTaskType }: LevelTask): string {
  if (speedUp.includes(levelTaskType))
    return 'speed_up 速升任务'
  return daily.includes(levelTaskType) ? 'daily 每日任务' : 'hot 热门任务'
}

/** A site to browse: three times in five one of the two preferred ones, if both are there. */
export function pickSiteWeighted(sites: string[], preferred: string[], random = Math.random): string | undefined {
  const isPreferred = (site: string) => preferred.some(other => isSameSite(other, site))
  const candidates = sites.filter(site => !isAgentSite(site))
  const favoured = candidates.filter(isPreferred)
  const others = candidates.filter(site => !isPreferred(site))
  const draw = random()
  if (favoured.length === 2 && draw < 0.6)
    return favoured[draw > 0.3 ? 0 : 1]
  const rest = others.length ? others : favoured
  return rest[Math.floor(random() * rest.length)]
}
