/*
 * Walks visitors through one contest whose dates lie two days apart, and checks the button and the
 * notice at each stage. The visitors are built by spreading a base user, so each case shows just
 * the facts that differ. The rest checks the order of notices and the naming of tiers.
 */
import type { Notice, Visitor } from './ranking'
import { expect, it } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { nextNotice, rankStatus, rewardTiers } from './ranking'

const on = (day: number) => `2026.03.${day} 00:00:00`
/**
 * Days need two digits, as nothing pads them. `later` is in milliseconds, to step just past a
 * limit.
 */
const at = (day: number, later = 0) => chinaTime(on(day)) + later
const activity = {
  id: 1,
  activityState: true,
  registrationStartTime: on(10),
  activityStartTime: on(12),
  registrationEndTime: on(14),
  activityEndTime: on(16),
  prizeStartTime: on(18),
  prizeEndTime: on(20),
}
const user: Visitor = { isLogin: true, canJoin: true, isJoined: false, isInvited: false, bonuses: [] }
const guest = { ...user, isLogin: false, canJoin: false }
const joined = { ...user, isJoined: true }
const prize = { hitPrize: true, pushCompleted: false, prizeType: 2, prizeStatus: 3 }
const invited = { ...user, isInvited: true }

// Registration ends as its last moment strikes, so day 14 is too late, while the contest still
// runs at exactly day 16 and is over 1 ms later. Registration and contest overlap from day 12 to
// 14, which parts "helpSuccess" on day 13 from "helpSuccessLate" on day 11.
it.each([
  [guest, at(9), 'toHome', undefined],
  [guest, at(16, 1), 'toFinsh', undefined],
  [{ ...guest, isInvited: true }, at(13), 'toHome', 'helpFriend'],
  [user, at(9), 'toNotBegin', undefined],
  [user, at(10), 'toJoin', 'join'],
  [{ ...user, canJoin: false }, at(10), 'toJoin', undefined],
  [user, at(14), 'toJoinFinsh', undefined],
  [user, at(20), 'toFinsh', undefined],
  [invited, at(13), 'toJoin', undefined],
  [{ ...invited, isNewUser: true }, at(13), 'toJoin', 'helpSuccess'],
  [{ ...invited, isNewUser: true }, at(11), 'toJoin', 'helpSuccessLate'],
  [{ ...invited, isNewUser: false }, at(13), 'toJoin', 'helpFail'],
  [{ ...invited, isNewUser: false }, at(15), 'toJoinFinsh', 'helpRefused'],
  [joined, at(11), 'toNotBegin', undefined],
  [joined, at(16), 'toHome', undefined],
  [joined, at(16, 1), 'toRinking', undefined],
  [{ ...joined, prize }, at(18), 'toGift', 'prize'],
  [{ ...joined, prize }, at(20), 'toGift', undefined],
  [{ ...joined, prize: { ...prize, prizeStatus: 4 } }, at(18), 'toGift', undefined],
  [{ ...joined, prize: { ...prize, hitPrize: false } }, at(18), 'toFinsh', undefined],
])('%o at %i has the button %s and the notice %s', (visitor, now, status, notice) => {
  expect([rankStatus(activity, visitor, now), nextNotice(activity, visitor, new Set(), now)]).toEqual([status, notice])
})

// With both bonuses only type 7 is told, whatever their order; type 8 doesn't follow even once 7
// was told.
it.each([
  [[8, 7], ['prize', 'activePlayer']],
  [[8], ['prize', 'additionalPrize']],
])('with bonuses of types %j a winner hears of %j, each once', (types, notices) => {
  const told = new Set<Notice>()
  const visitor = { ...joined, prize, bonuses: types.map(recordType => ({ recordType })) }
  const next = () => nextNotice(activity, visitor, told, at(18))
  for (const notice of notices) {
    expect(next()).toBe(notice)
    told.add(next()!)
  }
  expect(next()).toBeUndefined()
})

it('names the places of each tier', () => {
  // The null goes before places are counted, so the third tier still starts after place 3.
  const ruleList = [{ num: 2 }, null, { num: 3 }, { num: 10 }]
  expect(rewardTiers({ ...activity, ruleList }).map(({ places }) => places)).toEqual(['TOP1-2', 'TOP3', 'TOP4-10'])
})
