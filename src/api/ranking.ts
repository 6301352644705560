import type { RankActivity } from '@/domain/activities/ranking'
import { get, put } from '@/request'

/** The ranking that is being held; empty when there is none. */
export const getRankActivityId = (code = 'rankingActivityId') => get<number | string | null>(`ranking/activity/config/id/${code}`, { code }, { noAuth: true })
export const getRankActivityDetail = (id: number | string) => get<RankActivity>(`ranking/activity/config/detail/${id}`, { id }, { noAuth: true })

export interface RankPrize {
  hitPrize: boolean
  /** The user has followed the notice of it. */
  pushCompleted: boolean
}

export const getRankingMeISPrize = (id: number | string) => get<RankPrize>(`ranking/activity/user/prize/info/${id}`)
export const completeRankingPrizeNotice = (id: number | string) => put(`ranking/activity/push/prize/completed/${id}`)
