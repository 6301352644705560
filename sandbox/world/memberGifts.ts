import type { User } from './users'
import type { GiftCoupon, LevelGift } from '@/domain/membership/membership'
import { chinaTime } from './time'

/** What a level gives, as this member finds it. */
export function giftsOf({ info }: User, grade: number, now: number): LevelGift[] {
  const isBirthdayToday = info.birthday.slice(5) === chinaTime(now).slice(5, 10)
  const gift = (place: number, facts: Pick<LevelGift, 'name' | 'immunitiesType' | 'giftType'> & Partial<LevelGift>): LevelGift =>
    ({ id: grade * 10 + place, giftNo: `G${grade}${place}`, levelId: grade, receiveEnable: info.grade >= grade, receiveAlready: false, ...facts })
  const birthday = { immunitiesType: 'birthday', isBirthdayToday, receiveEnable: isBirthdayToday && info.grade === grade } as const
  return [
    gift(1, { name: `V${grade}升级礼包`, immunitiesType: 'upgrade', giftType: 'COUPON' }),
    gift(2, { ...birthday, name: '生日贺卡', giftType: 'BIRTHDAY_CARD' }),
    gift(3, { ...birthday, name: '成长值翻倍', giftType: 'MULTIPLE_GROWTH' }),
  ]
}

/** The coupons in a gift grow with its level. */
export function couponsIn({ levelId }: LevelGift): GiftCoupon[] {
  const amount = { id: 700 + levelId, name: '升级满减券', deductionType: 2, money: 300 * levelId, minPrice: 3000 * levelId }
  return [amount, amount, { id: 710 + levelId, name: '升级折扣券', deductionType: 1, discount: 5, maxPrice: 500 * levelId }]
}
