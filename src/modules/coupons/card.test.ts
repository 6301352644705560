/*
 * Checks what a coupon's card shows for small records in a given status: its figure, its dates,
 * its button, the limit on claiming several and the last line of the small print. Each case names
 * only the fields that matter and lets the helper fill in the rest.
 */
import type { CouponStatus } from './card'
import type { CouponRecord } from '@/domain/coupons/coupon'
import { expect, it } from 'vitest'
import { buttonOf, detailsOf, dueText, faceOf, multipleClaimOf, reportedFace } from './card'

type Fields = Partial<CouponRecord>
const coupon = (fields: Fields): CouponRecord => ({ id: 1, name: '券', deductionType: 2, ...fields })

// With money at 0 the card shows "?", yet 0 is reported and not the price of 5, because price
// counts only where money is absent.
it.each<[Fields, string, string | number]>([
  [{ money: 12_000 }, '12,000', 12_000],
  [{ money: 0, price: 5 }, '?', 0],
  [{ deductionType: 1, discount: 33.33 }, '6.66', '6.66折'],
  [{ deductionType: 1, discount: 0 }, '?', '?'],
])('%o is worth %s', (fields, figure, reported) => {
  expect([faceOf(coupon(fields)).figure, reportedFace(coupon(fields))]).toEqual([figure, reported])
})

// The same 7 days are a term for an offer but give way to the end date once the coupon is usable.
// A start still ahead is shown for a usable coupon and ignored for an expired one.
it.each<[Fields, CouponStatus, string]>([
  [{ day: 7 }, 'offered', '领取后7天内可用'],
  [{ day: -1 }, 'received', '领取当日可用'],
  [{ day: 7 }, 'usable', '2025-03-01 23:59到期'],
  [{ useEndTimeStr: '2025-02-08 12:00:00' }, 'usable', '2025-02-08 12:00到期'],
  [{ validStr: 'notStart' }, 'usable', '2025-02-01 08:00 开始'],
  [{ validStr: 'notStart' }, 'expired', '2025-03-01 23:59到期'],
  [{ useTime: '2025-02-02 09:30:00' }, 'used', '2025-02-02 09:30已用'],
])('%o, %s, is due "%s"', (fields, status, text) => {
  expect(dueText(coupon({ startTime: '2025-02-01 08:00:00', endTime: '2025-03-01', ...fields }), status)).toBe(text)
})

/**
 * Reaching the limit is enough: 5 of 5 counts as used up.
 */
const usedUp = { isLimitedUseTotal: true, usedTotal: 5, limitUseTotal: 5 }

// The cases fix which condition wins: being claimable beats used up, used up beats usable, and
// usable beats none being left.
it.each<[Fields, string]>([
  [{ isCanReceive: true, receiveTotal: 0 }, 'receive'],
  [{ isCanReceive: true, receiveTotal: 2, ...usedUp }, 'continueReceive'],
  [{ ...usedUp, isLimited: true, isCanUse: true }, 'soldOut'],
  [{ ...usedUp, isCanUse: true }, 'receivedOut'],
  [{ isLimited: true, lastTotal: 0, isCanUse: true }, 'toUse'],
  [{ isCanUse: true, validStr: 'notStart' }, 'notStart'],
  [{ isLimited: true, lastTotal: 0 }, 'soldOut'],
  [{}, 'receive'],
])('the offer %o has the button %s', (fields, button) => {
  expect(buttonOf(coupon(fields), 'offered')).toBe(button)
})

// The user may take 5 − 2 = 3 more. Ten left in total don't lower that, two do, and a personal
// limit of 0 means 99.
it.each<[Fields, string | undefined]>([
  [{ isLimited: true, lastTotal: 10 }, '最多领取3张优惠券'],
  [{ isLimited: true, lastTotal: 2 }, '优惠券总发放数量剩余2张'],
  [{ userLimitedTotal: 0 }, '最多领取99张优惠券'],
  [{ isUserLimited: false }, undefined],
])('claiming several of %o is limited by "%s"', (fields, hint) => {
  expect(multipleClaimOf(coupon({ isUserLimited: true, isCanReceive: true, userLimitedTotal: 5, receiveTotal: 2, ...fields }))?.textTip).toBe(hint)
})

it('names the pay type as a condition until the coupon is used', () => {
  // Without shop names the pay type is the last line; for "all" that line falls away and the sites
  // come last.
  const lastLine = (payType: string, status: CouponStatus) => detailsOf(coupon({ payType }), status).pop()
  expect([lastLine('antompay', 'usable'), lastLine('internationalalipay', 'used'), lastLine('newpay', 'usable'), lastLine('all', 'usable')])
    .toEqual(['支付方式：仅限支付宝支付可用', '支付方式：Alipay支付', '支付方式：仅限newpay可用', '可用站点：全部站点可用'])
})
