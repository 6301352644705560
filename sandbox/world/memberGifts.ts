/*
 * Works out what each membership level gives one user, and hands the gifts over on a claim. The
 * list is rebuilt on every call from the user's grade, birthday and set of claimed ids, and the
 * coupons are derived from the finished gift. A claim filters that same list, so what is shown and
 * what can be claimed rest on one set of facts. It then changes the member record and the user's
 * coupons, which later lists are read from.
 */
import type { World } from '.'
import type { User } from './users'
import type { GiftCoupon, LevelGift } from '@/domain/membership/membership'
import { isClaimable } from '@/domain/membership/gifts'
import { grades } from '@/domain/membership/levels'
import { Refusal } from '../envelope'
import { memberOf } from './members'
import { chinaTime, day, dayOf } from './time'

/**
 * Read at `grade - 1`, so the card of grade 3 carries 300 points; a further grade needs an entry
 * here.
 */
const birthdayPoints = [100, 200, 300, 600, 700, 800, 1000]
const mercari = { originSite: '煤炉mercari', originSiteValue: 'mercari' }

type Facts = Pick<LevelGift, 'name' | 'immunitiesType'> & Partial<LevelGift>

/** The coupons in a gift grow with its level. */
export function couponsIn({ levelId, immunitiesType, giftType }: LevelGift): GiftCoupon[] {
  const terms = { payType: 'all', useType: 1, day: 7 }
  const amount = { ...terms, id: 700 + levelId, name: '升级满减券', deductionType: 2, money: 300 * levelId, minPrice: 3000 * levelId }
  const monthly = { ...terms, id: 720 + levelId, name: '会员每月券', deductionType: 2, money: 150 * levelId, minPrice: 3000, vipLevelLimit: levelId }
  // `amount` stands twice under one id, 702 at level 2, so only the place in the list tells the
  // two coupons apart.
  const byKind: Partial<Record<LevelGift['immunitiesType'], GiftCoupon[]>> = {
    upgrade: [amount, amount, { ...terms, id: 710 + levelId, name: '升级折扣券', deductionType: 1, discount: 5, maxPrice: 500 * levelId }],
    month: [monthly, { ...monthly, ...mercari, id: 730 + levelId, name: '煤炉每月券' }],
    birthday: [{ ...terms, ...mercari, id: 740 + levelId, name: '生日专享券', deductionType: 1, discount: 3 + 2 * levelId, maxPrice: 30_000 }],
  }
  return (giftType === 'COUPON' && byKind[immunitiesType]) || []
}

/** What a level gives, as this member finds it. */
export function giftsOf(user: User, grade: number, now: number): LevelGift[] {
  const { claimed } = memberOf(user, now)
  const isOwn = user.info.grade === grade
  const isBirthdayToday = user.info.birthday.slice(5) === dayOf(now).slice(5)
  const isBirthdayMonth = user.info.birthday.slice(5, 7) === dayOf(now).slice(5, 7)

  function gift(place: number, facts: Facts): LevelGift {
    const id = grade * 10 + place
    const receiveAlready = claimed.has(id)
    // `facts` comes last so that a gift can override the defaults. The id is built from grade and
    // place alone: place 9 of grade 2 keeps id 29 although its levelId becomes 6.
    const made: LevelGift = { id, giftNo: `G${id}`, levelId: grade, giftType: 'COUPON', receiveEnable: isOwn, receiveAlready, receiveAlreadyNowGift: receiveAlready, ...facts }
    const giftCouponList = couponsIn(made).map(({ id, money = 0, minPrice = 0 }) => ({ couponId: id, couponNum: 1, couponAmount: money, amountLimit: minPrice }))
    // `made` comes last, so a giftContext given in the facts replaces the derived one. Freight
    // vouchers depend on this, since `couponsIn` yields an empty list for them.
    return { giftContext: { giftCouponList }, ...made }
  }

  // Without `left` no counts are given, while 0 marks the voucher as exhausted. Place 7 starts
  // from 67 and shows 66 once this user has claimed it.
  const voucher = (place: number, couponAmount: number, left?: number) => gift(place, {
    name: `${couponAmount}日元运费券`,
    immunitiesType: 'freight',
    isCouponExhausted: left === 0,
    ...left !== undefined && { totalCouponsCount: 200, unclaimedCouponsCount: left - Number(claimed.has(grade * 10 + place)) },
    giftContext: {
      giftCouponList: [{ couponId: 750 + place, couponNum: 1, couponAmount, amountLimit: 10 * couponAmount }],
      startTime: chinaTime(now - 2 * day),
      endTime: chinaTime(now + 5 * day),
    },
  })

  // Holds for the day itself; the birthday coupon overrides receiveEnable to last the whole month.
  const birthday = { immunitiesType: 'birthday', isBirthdayToday, isBirthdayMonth, receiveEnable: isBirthdayToday && isOwn } as const
  return [
    gift(1, { name: `V${grade}升级礼包`, immunitiesType: 'upgrade', receiveEnable: user.info.grade >= grade }),
    gift(2, { ...birthday, name: '生日贺卡', giftType: 'BIRTHDAY_CARD', giftContext: { integral: birthdayPoints[grade - 1] } }),
    gift(4, { ...birthday, name: '生日优惠券', receiveEnable: isBirthdayMonth && isOwn }),
    gift(3, { ...birthday, name: '成长值翻倍', giftType: 'MULTIPLE_GROWTH', giftContext: { multipleGrowth: 2 } }),
    gift(5, { name: '每月优惠', immunitiesType: 'month' }),
    voucher(6, 100 * grade),
    voucher(7, 300 * grade, 67),
    voucher(8, 500 * grade, 0),
    gift(9, { name: '专属客服', immunitiesType: 'level', giftType: 'CUSTOMER_SERVICE', levelId: Math.max(6, grade), receiveEnable: false }),
  ]
}

export const allGiftsOf = (user: User, now: number) => grades.flatMap(grade => giftsOf(user, grade, now))

/**
 * The third coupon of gift 21 gets 20_000 + 210 + 2 = 20_212. `couponsFrom` computes the number
 * again to find the copy, so reordering the lists in `couponsIn` would mismatch coupons already
 * held. A list must stay within ten coupons, or ids of neighbouring gifts collide.
 */
const copyId = (gift: LevelGift, index: number) => 20_000 + gift.id * 10 + index

/** The user's own coupons that came of a gift. */
export const couponsFrom = (user: User, gift: LevelGift): GiftCoupon[] => couponsIn(gift)
  .flatMap((_, index) => user.coupons.find(({ id }) => id === copyId(gift, index)) ?? [])
  .map(coupon => ({ ...coupon, status: coupon.status ?? 0, userCouponStatus: coupon.status ?? 0 }))

/** All of the gifts, or none. Freight vouchers go to the forwarding service. */
export function claimGifts(user: User, ids: number[], { clock, ledger }: World) {
  const now = clock.now()
  const member = memberOf(user, now)
  const gifts = allGiftsOf(user, now).filter(gift => ids.includes(gift.id) && isClaimable(gift) && !gift.isCouponExhausted)
  // Stands before any change, which makes the claim all or nothing. A repeated id is refused too,
  // as [21, 21] finds just one gift; an empty list passes.
  if (gifts.length < ids.length)
    throw new Refusal(500, '礼包已领取或暂不可领取')
  const term = { startTime: chinaTime(now), endTime: chinaTime(now + 7 * day), isCanUse: true }
  for (const gift of gifts) {
    member.claimed.add(gift.id)
    user.coupons.push(...couponsIn(gift).map((coupon, index) => ({ ...coupon, ...term, id: copyId(gift, index), couponId: coupon.id })))
    ledger.book({ user, account: 'points', amount: gift.giftContext?.integral ?? 0, category: 'reward', title: gift.name })
    // Keeps the date, not a flag, so the doubling in `grow` ends by itself when the day changes.
    if (gift.giftType === 'MULTIPLE_GROWTH')
      member.doubledOn = dayOf(now)
  }
  user.info.couponCount = user.coupons.filter(({ status }) => !status).length
}
