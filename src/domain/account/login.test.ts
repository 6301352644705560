/*
 * Checks the rules around a login without any page: the gates before it, where a user lands after
 * it, and the choices of review account and area. Time, chance and the user's answers are passed
 * in as arguments, so that each result is fixed.
 */
import type { Gate } from './gates'
import type { Departure } from './landing'
import { expect, it } from 'vitest'
import { areaChoices } from './areas'
import { accountKind, confirmAge, isAgeConfirmed, passGates } from './gates'
import { AFTER_REGISTRATION, landing } from './landing'
import { pickReviewAccount } from './reviewAccount'

it.each<[consent: boolean, age: boolean, refused: Gate | '', asked: Gate[], goesOn: boolean]>([
  [false, false, '', ['consent', 'age'], true],
  [false, false, 'consent', ['consent'], false],
  [false, false, 'age', ['consent', 'age'], false],
  [false, true, '', ['consent'], true],
  [true, false, '', ['age'], true],
  [true, true, '', [], true],
])('with consent %s and age %s, refusing "%s", the gates ask for %j', async (consent, age, refused, expected, goesOn) => {
  const asked: Gate[] = []
  // `push` returns the new length, which is above 0, so one expression records the gate and still
  // answers by `refused` alone.
  expect(await passGates({ consent, age }, async gate => asked.push(gate) > 0 && gate !== refused)).toBe(goesOn)
  expect(asked).toEqual(expected)
})

it('a confirmed age holds until the same time of day two weeks later', () => {
  // Months count from 0: 25 March plus 14 days is 8 April, at the same local time even if the
  // clocks change in between.
  const kept = confirmAge(new Date(2026, 2, 25, 9, 30).getTime())
  const end = new Date(2026, 3, 8, 9, 30).getTime()
  expect([isAgeConfirmed(kept, end - 1), isAgeConfirmed(kept, end)]).toEqual([true, false])
  // At time 0 the expiration still lies ahead, so only the false status can refuse the first.
  expect([isAgeConfirmed({ ...kept, status: false }, 0), isAgeConfirmed('', 0)]).toEqual([false, false])
})

it('a consent names an e-mail address only for what has the shape of one', () => {
  expect(['a@b.c', 'a@b.c.d', 'a@b', 'a b@c.d', '13800138000', ''].map(accountKind)).toEqual(['email', 'email', 'phone', 'phone', 'phone', 'phone'])
})

it.each<[Partial<Departure>, string]>([
  [{ hasPageBelow: true, backUrl: '/cart', goURL: '/goal', hasRegistered: true }, 'back'],
  [{ hasPageBelow: true, isSomebodyElse: true }, '/pages/index/index'],
  [{}, '/pages/index/index'],
  [{ backUrl: '/cart' }, '/cart'],
  [{ backUrl: '/pages/users/newLogin/index?type=2' }, '/pages/index/index'],
  [{ backUrl: '/cart', goURL: '/goal' }, '/goal'],
  [{ backUrl: '/cart', goURL: '/goal', hasRegistered: true }, AFTER_REGISTRATION],
])('leaving the login with %j lands at %s', (departure, expected) => {
  // The row is spread last, so its own `hasPageBelow` replaces the default.
  expect(landing({ hasPageBelow: false, ...departure })).toBe(expected)
})

it('a phone keeps its review account while that is on the list', () => {
  const list = [{ account: 'a' }, { account: 'b' }]
  // Chance 0 would pick the first account, so getting the second shows that the remembered one
  // goes before chance.
  expect(pickReviewAccount(list, 'b', 0)).toBe(list[1])
  // With two accounts 0.99 gives floor(1.98) = 1, the last row.
  expect([0, 0.99].map(chance => pickReviewAccount(list, 'gone', chance))).toEqual(list)
  expect(pickReviewAccount([], 'a')).toBeUndefined()
})

it('areas get their short names, and the near ones come first', () => {
  const areas = ['日本', '中华人民共和国', '美国', '中国香港特别行政区'].map(name => ({ name, code: '' }))
  // 香港 is found inside the longer name and ranks before 中国大陆. 日本 and 美国 tie behind them and keep
  // the order they came in.
  expect(areaChoices(areas).map(({ name }) => name)).toEqual(['香港', '中国大陆', '日本', '美国'])
})
