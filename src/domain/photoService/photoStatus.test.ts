/*
 * Holds the rules for acting on a photo service and paying for it to worked cases. The first table
 * feeds the result of `countdownOf` into `photoButtons`, as the two depend on each other: a closed
 * window takes buttons away. The others check amounts and the order of the ways to pay.
 */
import type { PhotoServiceRecord } from './photoService'
import { expect, it } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { getDefaultPayList } from '../payment/payList'
import { photoAmounts, photoPayList } from './photoPurchase'
import { countdownOf, photoButtons } from './photoStatus'

const start = '2026-01-01 00:00:00'

// A 12-hour window has 15 minutes left after 11.75 hours and is closed at exactly 12, since the
// time left must be above 0. The longer period is 24 hours, so 12 hours in leaves 720 minutes.
// Without a start time the window counts as running, with no minutes given.
it.each([
  [2, { uploadTime: start }, 11.75, false, { isRunning: true, minutesLeft: 15 }, 'complain retake confirm'],
  [2, { uploadTime: start, uploadCount: 2 }, 12, true, { isRunning: true, minutesLeft: 720 }, 'complain confirm'],
  [2, { uploadTime: start }, 12, false, { isRunning: false }, ''],
  [2, {}, 99, false, { isRunning: true }, 'complain retake confirm'],
  [9, { saleRejectTime: start }, 23, false, { isRunning: true, minutesLeft: 60 }, 'contact confirm'],
  [12, { rejectTime: start }, 11, false, { isRunning: true, minutesLeft: 60 }, 'cancel upgrade'],
  [12, { rejectTime: start }, 13, false, { isRunning: false }, ''],
  [13, { rephotoRejectTime: start }, 25, false, { isRunning: false }, 'contact'],
  [3, { uploadTime: start }, 1, false, { isRunning: false }, ''],
])('status %i with %j after %f hours, longer period %s', (detailStatus, times, hours, isEnUser, expected, buttons) => {
  const photoSamplesInfo: PhotoServiceRecord = { id: 1, serviceType: 3, totalPrice: 300, ...times }
  // The present is counted from the same parsed start that the countdown uses, so only the hours
  // passed matter, not the clock or time zone of the machine.
  const countdown = countdownOf(detailStatus, photoSamplesInfo, chinaTime(start) + hours * 3_600_000, isEnUser)
  expect(countdown).toEqual(expected)
  expect(photoButtons({ detailStatus, photoSamplesInfo, createTime: start, orderNo: '' }, countdown).join(' ')).toBe(buttons)
})

// Points are capped at the price: 900 against 200 yen deduct 200. With 150 points, 50 yen at
// 0.0478 make 2.39 yuan; 200 yen make 9.56, which rounding up turns into 10.
it.each([
  [{ points: 150 }, { deduction: 150, total: 50, yuan: 2.39 }],
  [{ points: 900 }, { deduction: 200, total: 0 }],
  [{ payType: 'cardpay' }, { surcharge: 7 }],
  [{ payType: 'cardpay', roundsUp: true }, { surcharge: 8, yuan: 10 }],
  [{ payType: 'alipay' }, { surcharge: 0 }],
])('200 yen with %j', (purchase, amounts) =>
  expect(photoAmounts({ price: 200, points: 0, payType: 'weixin', rate: 0.0478, roundsUp: false, ...purchase })).toMatchObject(amounts))

it('lists the last used way to pay first, never AFTEE, and WeChat only in packages that have it', () => {
  const switches = { weixinPay: 1, yuePay: 1, aliPay: 1, aliPaySort: 5, aftee: 1 }
  const listed = (platform: string, last: string) => photoPayList(getDefaultPayList(String, 'photoServices'), switches, platform, last).map(({ value }) => value)
  expect(listed('android_cn', 'yue')).toEqual(['yue', 'alipay', 'weixin'])
  // A last used way that isn't listed moves nothing to the front, and this platform hides
  // `weixin`.
  expect(listed('android_en', 'paypal')).toEqual(['alipay', 'yue'])
})
