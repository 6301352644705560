import type { CouponRecord } from '../coupons/coupon'

export interface VipLevel {
  id: number
  /** 1 to 7. */
  grade: number
  name: string
  /** The title on the new member centre. */
  levelName: string
  /** The growth value that reaches it. */
  experience: number
  gradeMedal: string
}

/** The user as a member. */
export interface VipInfo {
  grade: number
  /** The growth value. */
  experience: number
  integral: number
  avatar: string
  /** Year-month-day; empty until the user gives it. */
  birthday: string
  /** The growth value counts double at present. */
  multiple: boolean
  maxLevelGrowth: number
  /** When the present level was reached. */
  vipTime: string
  /** Days since the membership was activated. */
  activeDays: number
  /** All seven, in order. */
  userLevelList: VipLevel[]
  /** One for each medal earned. */
  userLevelGradeMedalRecordList: { levelId: number, createTime: string }[]
}

export interface LevelGift {
  id: number
  giftNo: string
  name: string
  /** The grade it belongs to. */
  levelId: number
  immunitiesType: 'upgrade' | 'birthday' | 'freight' | 'month' | 'level'
  giftType: 'COUPON' | 'BIRTHDAY_CARD' | 'MULTIPLE_GROWTH' | 'CUSTOMER_SERVICE'
  receiveEnable: boolean
  receiveAlready: boolean
  /** The coupons that came of it can be listed. */
  receiveAlreadyNowGift?: boolean
  isBirthdayToday?: boolean
  isBirthdayMonth?: boolean
  giftContext?: {
    giftCouponList?: { couponId: number, couponNum: number, couponAmount: number, amountLimit: number }[]
    multipleGrowth?: number
    integral?: number
    startTime?: string
    endTime?: string
  }

  // Freight vouchers come from a weekly pool.
  totalCouponsCount?: number
  unclaimedCouponsCount?: number
  isCouponExhausted?: boolean
}

export interface LevelInfo {
  grade: number
  experience: number
  /** When the user reached it. */
  vipTime: string
  giftList: LevelGift[]
}

/** A coupon inside a gift. */
export interface GiftCoupon extends CouponRecord {
  /** Goes before `originSiteValue`. */
  originSiteEnum?: string
  /** 0 usable, 1 used, 2 expired; absent or empty until it is claimed. */
  userCouponStatus?: number | '' | null
}

export type LevelTaskType
  = | 'COMPLETE_USER_INFO' | 'FOLLOW_OFFICIAL_RED_SHOE' | 'FAVORABLE_COMMENT'
    | 'OPEN_APP_MESSAGE_NOTIFICATION' | 'OPEN_MINI_PROGRAM_MESSAGE_NOTIFICATION'
    | 'SIGN_IN' | 'VIEW_ARTICLE' | 'LIKE_ARTICLE' | 'VIEW_PRODUCT'
    | 'MANUAL_RECEIPT' | 'BUY_PRODUCT'

/** What a member can do for growth value. */
export interface LevelTask {
  id: number
  taskNo?: string
  levelTaskType: LevelTaskType
  name: string
  description: string
  /** How often it counts in its period; 0 for no limit. */
  limitNum?: number
  completeNum: number
  /** A reward waits to be claimed. */
  hasReward: boolean
  isOnce: boolean
  /** Check-ins in a row so far. */
  signDay?: number
  taskContext?: { giftExperience?: number, signInDays?: number }
  /** The goods or articles that were counted today. */
  viewList?: (number | string)[]
}
