/*
 * Requests for a ranking activity, from finding the current one to claiming a prize.
 * getRankActivityId comes first, since its id is what most other calls put in their path or body.
 * The activity, its list and its draw are asked for with noAuth, while calls about the user's own
 * registration, invitations, prizes and bonuses go without it.
 */
import type { MailInfo, RankActivity, RankBonus, RankedUser, Ranking, RankPrize } from '@/domain/activities/ranking'
import { get, post, put, request } from '@/request'

/**
 * Leaves out null, so the answer of getRankActivityId has to be checked before it is passed on; in
 * a path null would become the text "null".
 */
type Id = number | string

/** The ranking that is being held; empty when there is none. */
export const getRankActivityId = (code = 'rankingActivityId') => get<number | string | null>(`ranking/activity/config/id/${code}`, { code }, { noAuth: true })
/**
 * The id goes out twice: 12 asks for ranking/activity/config/detail/12 with id 12 as a parameter
 * too.
 */
export const getRankActivityDetail = (id: Id) => get<RankActivity>(`ranking/activity/config/detail/${id}`, { id }, { noAuth: true })
export const getRankActivityRaningList = (id: Id) => get<Ranking>(`ranking/activity/ranking/list/${id}`, { id }, { noAuth: true })
/** Who won in the draw among all who took part. */
export const getRankActivityadditionalList = (id: Id) => get<{ uid: number, userName: string }[]>(`ranking/activity/additional/list/${id}`, {}, { noAuth: true })

export const getMeIsRegistration = (id: Id) => get<boolean>(`ranking/activity/user/registration/state/${id}`)
export const joinRankActivityInviteCode = (activityId: Id) => post('ranking/activity/user/registration', { activityId })

export const getRankActivityInviteCode = (id: Id) => get<{ inviteCode?: string }>(`ranking/activity/invite/code/${id}`)
export const postDailyFirstSharing = (id: Id) => post(`ranking/activity/daily/first/sharing/${id}`)
/** The friends who helped the user. */
export const getRankActivityAssistList = (id: Id) => get<RankedUser[]>(`ranking/activity/assist/list/${id}`)
export const getRankingIsNewUser = () => get<boolean>('ranking/activity/new/user/tag')

export const getRankingMeISPrize = (id: Id) => get<RankPrize>(`ranking/activity/user/prize/info/${id}`)
export const completeRankingPrizeNotice = (id: Id) => put(`ranking/activity/push/prize/completed/${id}`)
/**
 * Sends a POST despite its name, with the activity's id in the body beside the mail fields.
 */
export const putRankingPrizeMailInfo = (mail: MailInfo & { activityId: Id }) => request.post('ranking/activity/prize/mail/info', mail)

/** The bonuses that the user hasn't heard of. */
export const getRankActivityRewardPopup = (id: Id) => get<RankBonus[] | null>(`ranking/activity/reward/popup/${id}`)
/**
 * Takes the id of a record, not of the activity.
 */
export const putRankingRewardPopupCancel = (recordId: string) => put(`ranking/activity/reward/popup/cancel/${recordId}`)
