/*
 * Checks the membership rules: progress between levels, gift and voucher states, task lists, site
 * draws and birthdays. Two builders supply complete gifts and tasks, and each row overrides just
 * the facts that it is about. Times, dates and random draws are passed in, so the results don't
 * depend on when the tests run.
 */
import type { LevelGift, LevelTask, LevelTaskType } from './membership'
import { expect, it } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { dayOnWheels, daysUntilBirthday, dayText } from './birthday'
import { birthdayCouponState, grabPercent, isCanReceive, isGrabTime, monthlyState, voucherState } from './gifts'
import { defaultLevels, isNewGrade, progressOf } from './levels'
import { classicTasks, groupTasks, pickSiteWeighted } from './tasks'

/**
 * By default a monthly coupon gift that can be claimed, so a row with no facts is the claimable
 * case.
 */
const gift = (facts: Partial<LevelGift> = {}): LevelGift =>
  ({ id: 1, giftNo: 'G', name: '', levelId: 3, immunitiesType: 'month', giftType: 'COUPON', receiveEnable: true, receiveAlready: false, ...facts })
/**
 * By default a task not yet done, with no reward waiting.
 */
const task = (levelTaskType: LevelTaskType, facts: Partial<LevelTask> = {}): LevelTask =>
  ({ id: 1, levelTaskType, name: '', description: '', limitNum: 1, completeNum: 0, hasReward: false, isOnce: false, ...facts })
const kinds = (tasks: LevelTask[]) => tasks.map(({ levelTaskType }) => levelTaskType)

// V4 begins at 5001, so V3's target is 5000: 2300 / 5000 = 0.46, and 2701 are missing. V7 has no
// next level, so its own threshold serves and the share stops at 1.
it.each([
  [3, 2300, 3, { standing: 'own', target: 5000, remaining: 2701, share: 0.46, isTop: false }],
  [3, 2300, 2, { standing: 'passed', remaining: 0, share: 1 }],
  [3, 2300, 7, { standing: 'locked', share: 0, isTop: false }],
  [7, 6_000_000, 7, { remaining: 0, share: 1, isTop: true }],
])('a member of V%d with %d looks at V%d', (grade, experience, shown, progress) => {
  expect(progressOf({ grade, experience, userLevelList: defaultLevels }, defaultLevels[shown - 1])).toMatchObject(progress)
})

// Being above one known grade is enough, as with 3 and 4 in the second row. An unknown grade is
// skipped and can't make a grade new.
it.each([
  [4, [undefined, 3], [], true],
  [4, [3, 4], [], true],
  [4, [3, 3], [4], false],
  [3, [undefined, 3], [], false],
])('grade %d after %j, with %j celebrated, is new: %s', (grade, known, celebrated, isNew) => {
  expect(isNewGrade(grade, known, celebrated)).toBe(isNew)
})

// The first two rows hold a claimable gift, yet the standing alone settles their state.
it.each([
  ['locked', {}, 'toBeUnlocked'],
  ['passed', {}, 'returnToCurrent'],
  ['own', {}, 'receive'],
  ['own', { receiveEnable: false }, 'toBeUnlocked'],
  ['own', { receiveAlready: true }, 'startNextMonth'],
  ['own', { receiveAlready: true, receiveAlreadyNowGift: true }, 'view'],
] as const)('the monthly gift of a level that is %s, %j: %s', (standing, facts, state) => {
  expect(monthlyState(gift(facts), standing)).toBe(state)
})

const week = { startTime: '2026-01-01 10:00:00', endTime: '2026-01-08 10:00:00' }
// The rows with several facts fix the order of the checks: a start still ahead beats a claim, and
// a claim beats an exhausted pool.
it.each([
  [{ giftContext: week }, 'open'],
  [{}, 'open'],
  [{ giftContext: { endTime: week.endTime } }, 'notStarted'],
  [{ giftContext: { ...week, startTime: '2026-01-04 10:00:00' }, receiveAlready: true }, 'notStarted'],
  [{ giftContext: week, receiveAlready: true, isCouponExhausted: true }, 'claimed'],
  [{ giftContext: week, isCouponExhausted: true }, 'exhausted'],
  [{ giftContext: { startTime: week.startTime } }, 'ended'],
  [{ giftContext: { ...week, endTime: '2026-01-02 10:00:00' } }, 'ended'],
])('a voucher %j is %s', (facts, state) => {
  // 3 January lies inside `week`; rows that move a limit put it outside the window.
  expect(voucherState(gift(facts), chinaTime('2026-01-03'))).toBe(state)
})

// An unknown number left counts as none left, hence 100; 12 left of 10 would be negative and is
// held at 0.
it.each([[200, 67, 66.5], [3, 1, 66.7], [0, 0, 0], [10, undefined, 100], [10, 12, 0], [undefined, 5, undefined]])('of %s vouchers with %s left, %s %% are gone', (total, left, percent) => {
  expect(grabPercent(gift({ totalCouponsCount: total, unclaimedCouponsCount: left }))).toBe(percent)
})

// 1 January 2026 is a Thursday. With minutes at 59, hour 21 is the last that is open and hour 9 is
// still too early.
it.each([[1, 9, false], [1, 10, true], [1, 21, true], [1, 22, false], [2, 12, false]])('on %d January 2026 at %d vouchers are grabbed: %s', (day, hour, isOpen) => {
  expect(isGrabTime(chinaTime(`2026-1-${day} ${hour}:59`))).toBe(isOpen)
})

it.each([
  [false, true, {}, 'noBirthday'],
  [true, false, {}, 'notYet'],
  [true, true, {}, 'claimable'],
  [true, true, { receiveAlready: true }, 'nextYear'],
  [true, true, { receiveAlready: true, receiveAlreadyNowGift: true }, 'claimed'],
])('with a birthday (%s) in this month (%s), its coupon %j is %s', (hasBirthday, isBirthdayMonth, facts, state) => {
  // The month flag is put on the card and the row's facts on the coupon gift, as
  // `birthdayCouponState` reads them from different gifts.
  const card = gift({ immunitiesType: 'birthday', giftType: 'BIRTHDAY_CARD', isBirthdayMonth })
  expect(birthdayCouponState([card, gift({ immunitiesType: 'birthday', ...facts })], hasBirthday)).toBe(state)
})

// The level gift is claimable by its flags but its kind is excluded; the monthly one is already
// claimed, and there is no birthday gift.
it('marks only the kinds of which something waits', () => {
  const gifts = [gift({ immunitiesType: 'freight' }), gift({ immunitiesType: 'level' }), gift({ receiveAlready: true })]
  expect((['freight', 'level', 'month', 'birthday'] as const).filter(kind => isCanReceive(gifts, kind))).toEqual(['freight'])
})

it('drops finished popular tasks, keeps finished daily ones, and shows one task for notices', () => {
  const { popular, daily } = groupTasks([
    task('VIEW_PRODUCT', { completeNum: 1 }),
    task('OPEN_MINI_PROGRAM_MESSAGE_NOTIFICATION'),
    task('OPEN_APP_MESSAGE_NOTIFICATION'),
    task('FAVORABLE_COMMENT', { completeNum: 1 }),
    task('COMPLETE_USER_INFO', { completeNum: 1, hasReward: true }),
    task('SIGN_IN'),
  ])
  // The finished profile stays, and leads, because its reward is still waiting; the finished
  // comment task has none and drops out.
  expect(kinds(popular)).toEqual(['COMPLETE_USER_INFO', 'OPEN_APP_MESSAGE_NOTIFICATION'])
  // The finished task moves behind the open one, though it was given first.
  expect(kinds(daily)).toEqual(['SIGN_IN', 'VIEW_PRODUCT'])
})

// A waiting reward brings the finished profile to the front; without one it goes to the end of the
// three.
it.each([[{ completeNum: 1, hasReward: true }, 0], [{ completeNum: 1 }, 2]])('the classic centre lists the profile %j at place %d', (facts, place) => {
  expect(kinds(classicTasks([task('SIGN_IN'), task('COMPLETE_USER_INFO', facts), task('BUY_PRODUCT')])).indexOf('COMPLETE_USER_INFO')).toBe(place)
})

// The fixed draw replaces chance. `purchaseAgent` isn't picked even when it is the sole site,
// which leaves undefined.
it.each([
  [['mercari', 'SELFSTORE', 'A', 'B'], 0.5, 'mercari'],
  [['MERCARI', 'SELFSTORE', 'A', 'B'], 0.3, 'SELFSTORE'],
  [['mercari', 'SELFSTORE', 'A', 'B'], 0.6, 'B'],
  [['purchaseAgent', 'mercari', 'A'], 0.1, 'A'],
  [['mercari'], 0.9, 'mercari'],
  [['purchaseAgent'], 0.1, undefined],
])('of %j a draw of %d picks %s', (sites, draw, site) => {
  expect(pickSiteWeighted(sites, ['mercari', 'SELFSTORE'], () => draw)).toBe(site)
})

// At 23:00 the birthday still counts as 0 days away, since whole calendar days are compared. 29
// February skips 2027 and waits for 2028, 730 days on.
it.each([['1990-03-01', 0], ['1990-03-02', 1], ['1990-02-28', 364], ['2000-02-29', 730]])('on 1 March 2026 the birthday %s is %d days away', (birthday, days) => {
  expect(daysUntilBirthday(birthday, new Date(2026, 2, 1, 23))).toBe(days)
})

// The wheels count from 0: 123 is 2023, 1 is February, and 30 asks for the 31st, which is cut to
// the month's last day.
it.each([[[123, 1, 30], '2023-02-28'], [[124, 1, 30], '2024-02-29'], [[0, 0, 0], '1900-01-01']])('the wheels at %j show %s', (wheels, text) => {
  expect(dayText(dayOnWheels(wheels))).toBe(text)
})
