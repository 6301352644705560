import type { LinkEntry } from '@/domain/links/link'
import type { GiftCoupon, LevelInfo, LevelTask, LevelTaskType, VipInfo, VipLevel } from '@/domain/membership/membership'
import { get, post } from '@/request'
import { recordsIn } from '@/utils/recordsIn'

export const openVipMembership = () => post('user/level/active/vip')
/** Closes the reminder that the membership is not activated; `forGood` keeps it from coming back. */
export const popUpWindowNotActivated = (forGood = true) => post(`close/vip/dialog/${forGood}`)
/** `gender` is "1", "2" or "3". */
export const completeUserInfo = (profile: { birthday: string, gender: string }) => post('completeUserInfo', profile)

export const vipMemberInformation = () => get<VipInfo>('user/level/vip/info')
export const vipMemberLevelInformation = () => get<VipLevel[]>('user/level/vip/level/info')
export const getVipBanner = () =>
  get<{ VIP_BANNER?: (LinkEntry & { state?: boolean })[] }>('index/page/config', { groupKeys: 'VIP_BANNER' }, { noAuth: true })

export async function vipLevelInformation(levelId?: number) {
  if (!levelId)
    throw new Error('id is required')
  return get<LevelInfo>(`user/level/vip/level/info/${levelId}`)
}

export interface ClaimedVoucher { id: number, avatar: string, nickname: string, couponName: string }

/** Who has just claimed a forwarding coupon of the level. */
export async function getNewTransferCouponInfo(levelId?: number) {
  if (!levelId)
    throw new Error('levelid is required')
  return get<ClaimedVoucher[]>(`user/level/get/new/transfer/coupon/${levelId}`)
}

/** What changed the growth value: `handleType` 1 lists what raised it, 2 what lowered it. */
export const getlevelExpList = (query: { page: number, limit: number, handleType: 1 | 2 | null }) =>
  get<{ list: GrowthRecord[], totalPage: number }>('user/expList', query)

export interface GrowthRecord {
  title: string
  /** 1 raised it. */
  type: number
  experience: number
  createTime: string
}

// Gifts.

export const collectGiftPackage = (giftIds: number[]) => post(`user/gift/receive?giftId=${giftIds.join(',')}`)
/** The coupons that wait in a gift. */
export const viewCouponGiftPackages = (giftNo: string) => get<GiftCoupon[]>('user/gift/coupon/list', { giftNo })
/** The coupons that came of a claimed gift. */
export const viewRedeemedCoupons = (giftNo: string) => post<GiftCoupon[]>(`user/gift/gift/coupon?giftNo=${encodeURIComponent(giftNo)}`)

export interface BirthdayCard {
  /** Days since the user joined. */
  addDate: number
  /** Which birthday it is since then. */
  birthdayNum: number
  giftIntegral: number
}

export const birthdayCardApi = (giftId: number) => post<BirthdayCard>(`user/gift/birthday/card?giftId=${giftId}`)

export type BirthdayGreeting = 'birthday' | 'birthmonth'

/** Which greetings the user hasn't seen yet. */
export const getBirthdayDialogInfo = () => get<{ birthdayDay: boolean, birthdayMonth: boolean }>('user/level/get/birthday/dialog')
export const saveBirthdayDialogInfo = (type: BirthdayGreeting) => post(`user/level/save/birthday/dialog?type=${type}`)

// Tasks.

export const getTaskList = () => get('user/level/vip/task').then(recordsIn<LevelTask>)
/** Reports a task that only the phone can see done; both fields name it. */
export const completeTask = (task: { id: LevelTaskType, type: LevelTaskType }) => post('user/level/task/complete', task, { noAuth: true })
export const completeTheTask = (type: LevelTaskType) => post(`user/level/task/receive/reward?type=${type}`)

/** A look at a product or article that counts once it has lasted long enough. */
export interface TimedView {
  id: number | string
  type: string
  /** For a task of an activity. */
  userTaskId?: number | string
}

export const browseTaskStarts = (view: TimedView) => post('user/level/task/view/start', view)
export const browseTaskCompleted = (view: TimedView) => post('user/level/task/view/end', view)
