import type { InviteReward } from '@/domain/activities/invitations'
import type { Period } from '@/domain/activities/times'
import { get } from '@/request'

/** Its status is 1 while it runs. */
export const getInviteEventIndex = () => get<Period & { activityStatus: number, friendSuccessOrderCount: number }>('inviteUserEvent/index')
export const getActivityInviteCode = () => get<{ inviteCode?: string }>('inviteUserEvent/generate/inviteCode')
export const getUserInviteRecords = () => get<{ nickname: string, createTime: string, taskStatus: number | string }[]>('inviteUserEvent/inviteRecords')
export const getUserInviteRewards = () => get<InviteReward[]>('inviteUserEvent/inviteRewards')

export interface InvitedUser { nickName: string, inviteTime: string, isPaid: boolean, orderCount: number }

/** Of the poster campaign; the counts tell how often its two rewards for purchases were given. */
export const viewInvitationUserList = (query: { page: number, limit: number, totalPage: number }) =>
  get<{ list: InvitedUser[], totalPage: number, task4Count: number, task5Count: number }>('inviteUserEvent/inviteUserList', query)
