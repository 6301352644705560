import { localTime } from '@/utils/localTime'

/** A contest in which who buys most wins. Its times are local, with dashes or dots in the date. */
export interface RankActivity {
  id: number
  /** False once it was taken down. */
  activityState: boolean
  prizeStartTime?: string
  prizeEndTime?: string
}

const timeOf = (text?: string) => text ? localTime(text.replace(/^(\d+)\.(\d+)\./, '$1-$2-')) : 0

/** Whether winners can claim their prizes; never without an end. */
export const isPrizePeriod = ({ activityState, prizeStartTime, prizeEndTime }: RankActivity, now: number) =>
  Boolean(activityState) && timeOf(prizeStartTime) <= now && now < timeOf(prizeEndTime)
