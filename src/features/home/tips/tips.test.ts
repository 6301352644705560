/*
 * Checks which tip or gift is chosen from lists in which one fact at a time rules an entry out.
 * The dates lie so far apart that the cases don't depend on the day they run.
 */
import type { LevelGift } from '@/domain/membership/membership'
import { expect, it } from 'vitest'
import { configuredTip, giftCampaign, hasBirthdayGifts } from './tips'

const current = ['2020-01-01 00:00:00', '2999-01-01 00:00:00']
const over = ['2020-01-01 00:00:00', '2020-01-02 00:00:00']

it('takes the first float that is on, current and for this client', () => {
  const on = { configStatus: true }
  // The first four each fail one check. The fifth passes and has no id, so its name comes from its
  // index, 4.
  const floats = [{ id: 1 }, { ...on, showTime: over }, { ...on, minVersion: 6 }, { ...on, channels: ['H5'] }, { ...on, loginRequired: 1 }, { ...on, id: 6 }]
  expect(configuredTip(floats, 5)?.name).toBe('configured_4')
  expect(configuredTip(floats.slice(0, 4), 5)).toBeUndefined()
})

it.each([
  [{}, {}, true],
  [{ isBirthdayToday: false }, {}, false],
  [{ receiveAlready: true }, {}, false],
  [{}, { receiveEnable: false }, false],
  [{}, { immunitiesType: 'month' }, false],
])('with a card %j and growth %j, birthday gifts wait: %s', (card, growth, isWaiting) => {
  // Both gifts start out as ones that can be taken, and each row spoils one of them.
  const gift = { immunitiesType: 'birthday', isBirthdayToday: true, receiveEnable: true, receiveAlready: false }
  const gifts = [{ ...gift, giftType: 'BIRTHDAY_CARD', ...card }, { ...gift, giftType: 'MULTIPLE_GROWTH', ...growth }]
  expect(hasBirthdayGifts(gifts as LevelGift[])).toBe(isWaiting)
})

// An empty id is looked at only after the search, so the second campaign doesn't step in for it.
it.each([
  [{}, 1],
  [{ visible: false }, 2],
  [{ showTime: over }, 2],
  [{ showTime: undefined }, 2],
  [{ type: 'other' }, 2],
  [{ id: '' }, undefined],
])('with a first campaign %j, guests see the one numbered %s', (facts, id) => {
  const gift = { type: 'gift', showTime: current }
  expect(giftCampaign([{ ...gift, id: 1, ...facts }, { ...gift, id: 2 }])?.id).toBe(id)
})
