/*
 * Keeps the coupon centre's offers and hands copies of them to users. shownTo lists the offers
 * with flags worked out for one user, and claim checks the same limits before it adds to that
 * user's coupons. Two things limit an offer: what the user has already claimed, read from the
 * user's own coupons, and for limited offers a stock that all users share.
 */
import type { User } from './users'
import type { CouponRecord } from '@/domain/coupons/coupon'
import { chinaTime, day } from './time'

/**
 * Makes the limit for each user and the use type required, so the sums and filters below need no
 * defaults.
 */
type Offer = CouponRecord & Required<Pick<CouponRecord, 'userLimitedTotal' | 'useType'>>

const offersFrom = (now: number): Offer[] => {
  // Spread first in each offer, so that an offer's own minPrice, userLimitedTotal or useType
  // replaces the common one.
  const common = { payType: 'all', useType: 1, day: 7, minPrice: 0, userLimitedTotal: 1, startTime: chinaTime(now - day), endTime: chinaTime(now + 30 * day) }
  return [
    { ...common, id: 601, name: '全站满减券', deductionType: 2, money: 300, minPrice: 5000, userLimitedTotal: 3 },
    { ...common, id: 602, name: '煤炉9折券', deductionType: 1, discount: 10, maxPrice: 800, originSite: '煤炉mercari', originSiteValue: 'mercari' },
    { ...common, id: 603, name: '乐天满减券', deductionType: 2, money: 1000, minPrice: 12_000, originSite: '乐天市场', originSiteValue: 'RAKUTEN', isLimited: true, lastTotal: 2 },
    { ...common, id: 604, name: '手办专享券', deductionType: 2, money: 500, minPrice: 6000, useType: 3, primaryKeyName: '手办', originSite: '骏河屋,ANIMATE', originSiteValue: 'SURUGA,ANIMATE' },
    { ...common, id: 605, name: '本周特惠券', deductionType: 1, discount: 15, maxPrice: 1500, isLimited: true, lastTotal: 0 },
    { ...common, id: 606, name: '黑五重磅券', deductionType: 2, money: 10_000, minPrice: 150_000 },
    { ...common, id: 607, name: 'ZOZOTOWN春装券', deductionType: 1, discount: 12, minPrice: 8000, originSite: 'ZOZOTOWN', originSiteValue: 'ZOZOTOWN' },
    { ...common, id: 608, name: '骏河屋无门槛券', deductionType: 2, money: 200, originSite: '骏河屋', originSiteValue: 'SURUGA' },
    { ...common, id: 609, name: '竞拍入门券', deductionType: 2, money: 600, minPrice: 9000, originSite: 'DIzivavAdiru Auction', originSiteValue: 'YAHOO-AUCTIONS' },
    { ...common, id: 611, name: 'HARD OFF满减券', deductionType: 2, money: 500, minPrice: 8000, originSite: 'HARD OFF', originSiteValue: 'HARDOFF' },
    { ...common, id: 612, name: '中古好物95折券', deductionType: 1, discount: 5, maxPrice: 2000, originSite: 'HARD OFF,罗针盘', originSiteValue: 'HARDOFF,lashinbang' },
    // A site that clients don't know any more.
    { ...common, id: 610, name: '古书集市周年庆限时专享全品类折扣优惠券', deductionType: 1, discount: 5, originSite: '古书集市', originSiteValue: 'OLDMALL' },
  ]
}

/** What the demo account has spent or let lapse before its first day here. */
export function pastCoupons(now: number): CouponRecord[] {
  // The period ended 20 days before `now`. The first coupon's use, 33 days back, falls within it.
  // None has a couponId, so these don't count towards the limit of an offer.
  const common = { payType: 'all', useType: 1, deductionType: 2, startTime: chinaTime(now - 50 * day), endTime: chinaTime(now - 20 * day) }
  return [
    { ...common, id: 8901, name: '秋日满减券', money: 800, minPrice: 10_000, status: 1, useTime: chinaTime(now - 33 * day) },
    { ...common, id: 8902, name: '会员月度券', money: 200, vipLevelLimit: 3, status: 2 },
    { ...common, id: 8903, name: '支付宝立减券', money: 100, payType: 'alipay', status: 2, validStr: 'invalid' },
  ]
}

/** What the coupon centre gives away. */
export function createCoupons(now: number) {
  // Made once and changed by claims: lastTotal goes down in these very objects, so what one user
  // takes is gone for the others.
  const offers = offersFrom(now)
  let claims = 0

  // Counts spent coupons too, so using one doesn't make room for another. Without a user the count
  // is 0.
  const claimedBy = (user: User | undefined, { id }: Offer) => user?.coupons.filter(({ couponId }) => couponId === id).length ?? 0
  // The smaller limit wins. Offer 603 allows one for each user and has two in stock, so a new user
  // can take 1, and 0 after that. Offer 605 has no stock, so nobody can take it.
  const leftFor = (user: User | undefined, offer: Offer) =>
    Math.min(offer.userLimitedTotal - claimedBy(user, offer), offer.isLimited ? offer.lastTotal! : Infinity)

  return {
    /** As this user finds them; `site` may name several, `type` is 1 for general ones and 3 for those of a category. */
    shownTo: (user: User | undefined, { site = '', type = 0 }: { site?: string, type?: number | string } = {}): CouponRecord[] => offers
      .filter(({ useType, originSiteValue }) => (!Number(type) || useType === Number(type))
        && (!site || !originSiteValue || site.toUpperCase().split(',').some(key => originSiteValue.toUpperCase().split(',').includes(key))))
      .map(offer => ({
        ...offer,
        isShow: true,
        isUserLimited: true,
        receiveTotal: claimedBy(user, offer),
        isCanReceive: leftFor(user, offer) > 0,
        isCanUse: claimedBy(user, offer) > 0,
      })),

    /** Tells whether there were as many left for this user. */
    claim(user: User, id: number, count = 1): boolean {
      const offer = offers.find(offer => offer.id === id)
      // All or nothing, and checked before anything changes: with one of offer 601's three already
      // claimed, asking for three more gives false and adds none.
      if (!offer || leftFor(user, offer) < count)
        return false
      if (offer.isLimited)
        offer.lastTotal! -= count
      // The copy leaves out the claim limit but keeps the period, minimum and sites that
      // couponFits checks later. It has no status, which marks it as unused.
      const { userLimitedTotal, ...terms } = offer
      const coupon = { ...terms, useStartTimeStr: chinaTime(now), useEndTimeStr: chinaTime(now + offer.day! * day) }
      // Each copy gets its own id, from 9101 upwards across all users, while couponId keeps the
      // offer's id for claimedBy to count.
      for (let copy = 0; copy < count; copy++)
        user.coupons.push({ ...coupon, id: 9100 + ++claims, couponId: id, isCanUse: true, isCanReceive: false })
      // Counted afresh rather than raised by `count`, so that coupons with a status, spent or
      // lapsed, stay out.
      user.info.couponCount = user.coupons.filter(({ status }) => !status).length
      return true
    },
  }
}
