import type { ReviewRecord } from '@/api/reviewReward'

const PENDING = 0
const APPROVED = 1
const mostApproved = 3

const reviewStatusEnum = [
  { label: '待审核', color: '#999999' },
  { label: '已通过', color: '#16AE88' },
  { label: '未通过审核', color: '#FF3D58' },
]

export function statusOf({ reviewStatus, integral }: ReviewRecord): { label: string, color: string } | undefined {
  const status = reviewStatusEnum[reviewStatus ?? PENDING]
  return reviewStatus === APPROVED ? { ...status, label: `已获得${integral ?? 0}积分` } : status
}

/** The record that keeps the user from handing in for a platform again. */
export function recordFor(platform: string, records: ReviewRecord[]): ReviewRecord | undefined {
  const record = records.find(({ appPlatform }) => appPlatform === platform)
  return record?.id && statusOf(record) ? record : undefined
}

/** Why the user can't begin on another of the offered platforms now. */
export function obstacleOf(platforms: string[], records: ReviewRecord[]): string | undefined {
  if (records.filter(({ reviewStatus }) => reviewStatus === APPROVED).length >= mostApproved)
    return '参与次数已达上限'
  if (platforms.map(name => recordFor(name, records)).some(record => record && (record.reviewStatus ?? PENDING) === PENDING))
    return '平台完成审核后，可再次提交'
}
