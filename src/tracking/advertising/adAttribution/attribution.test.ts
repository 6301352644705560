/*
 * Runs the whole attribution against fake surroundings and a fake clock. `launch` stands for one
 * start of the client: it builds a new attribution over the storage left by the launch before,
 * answers its queries from a list and collects what is posted. Most tests launch, advance the
 * clock and then look at the state, the times of the queries or the event types sent. The last two
 * check the device hashes and the filter for ids directly.
 */
import type { Surroundings } from './attribution'
import type { ConversionBody } from './body'
import type { AdAttributionState } from './state'
import type { DeviceIdentity } from '@/api/advertising'
import { createHash } from 'node:crypto'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createAttribution } from './attribution'
import { conversionBody } from './body'
import { validId } from './identity'

vi.mock('./log', () => ({ logAs: () => () => {} }))
// The fake clock also moves `Date.now()`, which the code compares its planned times with.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const minute = 60_000
const day = 24 * 60 * minute
const phone: DeviceIdentity = { platform: 'android', deviceType: 'oaid', deviceId: 'a1b2-c3' }
const matched = (channel = 'xhs_feed') => ({ code: 200, data: { matched: true, channel, clickId: 'click-1', advertiserId: ' 77 ' } })
const unmatched = { code: 200, data: { matched: false } }
const md5 = (text: string) => createHash('md5').update(text).digest('hex').toUpperCase()

/** The client starts, over the storage that is there; the last answer is repeated. */
async function launch(answers: object[], changes: Partial<Surroundings> = {}) {
  const begin = Date.now()
  // Dropping the timers stands for the end of the earlier run. The time is set again afterwards,
  // so that the new launch goes on from the moment where the last one stopped.
  vi.clearAllTimers()
  vi.setSystemTime(begin)
  const askedAfter: number[] = []
  const sent: ConversionBody[] = []
  const attribution = createAttribution({
    platform: () => 'android',
    consent: async () => {},
    findIdentity: async () => phone,
    // `push` gives the new length, so the first query gets answer 0, the second answer 1, and
    // later ones stay at the last.
    query: async () => answers[Math.min(askedAfter.push(Date.now() - begin), answers.length) - 1],
    post: async body => void sent.push(body),
    track() {},
    announce() {},
    ...changes,
  })
  await attribution.init()
  return { attribution, askedAfter, sent, types: () => sent.map(({ event_type }) => event_type) }
}

it('sends each conversion once, also a registration that came before the match, and across a restart', async () => {
  const first = await launch([unmatched, matched()])
  // True here means that the registration is noted, as the first answer was no match and the next
  // query is a minute away.
  expect(await first.attribution.reportRegister()).toBe(true)
  await vi.advanceTimersByTimeAsync(minute)
  await first.attribution.reportRegister()
  // Both payments start in the same moment. The first marks the record before it waits for
  // anything, so the second is refused, and 99.5 is sent rounded as 100.
  await Promise.all([99.5, 200].map(payPrice => first.attribution.reportPay({ payPrice, orderId: 'BR1' })))
  expect(first.types()).toEqual([411, 412, 413])
  expect(first.sent[2]).toMatchObject({ advertiser_id: '77', click_id: 'click-1', os: 0, oaid_md5: md5('a1b2-c3'), context: { properties: { conv_cnt: 1, pay: 100 } } })

  const second = await launch([matched()])
  await second.attribution.reportRegister()
  await second.attribution.reportPay({ payPrice: 1 })
  expect([second.askedAfter, second.sent]).toEqual([[], []])
})

it('keeps a registration that was made before anybody could be asked', async () => {
  // On a platform other than ios or android `init` returns at once, but the registration is still
  // noted in storage for the next launch.
  const { attribution } = await launch([], { platform: () => 'none' })
  await attribution.reportRegister()
  expect((await launch([matched()])).types()).toEqual([411, 412])
})

it('asks four times, keeps its plan over a restart, and then takes the user for organic', async () => {
  await launch([unmatched])
  await vi.advanceTimersByTimeAsync(minute / 2)
  const { attribution, askedAfter } = await launch([unmatched])
  await attribution.resume()
  await vi.advanceTimersByTimeAsync(day)
  // The first launch asked once and planned the next query a minute later. Half of that had passed
  // at the restart, hence 0.5; the pauses of 5 and 30 minutes follow. The early `resume` adds no
  // query.
  expect(askedAfter).toEqual([0.5 * minute, 5.5 * minute, 35.5 * minute])
  expect(attribution.getState()).toMatchObject({ status: 'organic', finalReason: 'retries_exhausted' })
})

it.each([
  [{ code: 500 }, 'retries_exhausted_with_error', 4],
  [{ code: 500, errorCode: 'AD_ATTRIBUTION_CHANNEL_UNAVAILABLE' }, 'AD_ATTRIBUTION_CHANNEL_UNAVAILABLE', 1],
])('gives up on %j, and begins anew at the next launch', async (answer, finalReason, attempts) => {
  const { attribution } = await launch([answer])
  await vi.advanceTimersByTimeAsync(day)
  // The first row uses up all retries, the second ends at its first answer. Both leave
  // `hasQueryError` set, which lets the next launch start over.
  expect(attribution.getState()).toMatchObject({ finalReason, attempts })
  expect((await launch([matched()])).types()).toEqual([411])
})

it('waits for an identity, and takes up one that the user allows later', async () => {
  const findIdentity = vi.fn<Surroundings['findIdentity']>(async () => undefined)
  const { attribution, types } = await launch([matched()], { findIdentity })
  // The pauses of 3, 5 and 10 seconds add up to 18,000 ms, after which the search for an identity
  // ends.
  await vi.advanceTimersByTimeAsync(18_000)
  expect(attribution.getState()).toMatchObject({ status: 'organic', finalReason: 'device_unavailable' })
  findIdentity.mockResolvedValue(phone)
  await attribution.resume()
  expect(types()).toEqual([411])
})

// The first channel is refused altogether, so not even the activation goes out. The second one is
// accepted and its activation is sent at the match, but after eight days the payment comes too
// late. The click can still be read with `includeExpired`.
it.each([['xhsx', 0, []], [' XiaoHongShu-1', 8 * day, [411]]])('sends no payment for the channel "%s" after %d ms', async (channel, wait, sentTypes) => {
  const { attribution, types } = await launch([matched(channel)])
  await vi.advanceTimersByTimeAsync(wait)
  await attribution.reportPay({ payPrice: 1 })
  expect(types()).toEqual(sentTypes)
  expect(attribution.getAttribution({ includeExpired: true })?.clickId).toBe('click-1')
})

it('tries a conversion four times, and not again at the next launch', async () => {
  const post = vi.fn(() => Promise.reject(new Error('down')))
  await launch([matched()], { post })
  // One try and three retries a minute apart fit into the day. The activation was marked before
  // the first of them, so the second launch posts nothing.
  await vi.advanceTimersByTimeAsync(day)
  await launch([matched()], { post })
  expect(post).toHaveBeenCalledTimes(4)
})

it.each([['organic', 1], ['matched', 0]])('with an older record that says %s, asks %d times', async (status, count) => {
  // A stored record of version 2 that says matched is kept as an answer, while one that says
  // organic is asked about again.
  uni.setStorageSync('ad_attribution_state', JSON.stringify({ version: 2, status }))
  expect((await launch([unmatched])).askedAfter).toHaveLength(count)
})

// An IMEI is put in capitals before it is hashed, a hash from the service wins over our own, and a
// `caid_md5` is sent as it is, unless the service told a `caid0_md5`.
it.each([
  ['imei', 'a0é', {}, { imei_md5: md5('A0É') }],
  ['idfa', 'id', { idfa_md5: 'ab' }, { idfa_md5: 'AB' }],
  ['caid_md5', 'cd', {}, { caid1_md5: 'CD' }],
  ['caid_md5', 'cd', { caid0_md5: 'ef' }, { caid0_md5: 'EF' }],
])('tells a device by its %s', (deviceType, deviceId, reportParams, hashes) => {
  const body = conversionBody({ device: { deviceType, deviceId }, result: { reportParams } } as AdAttributionState, 411, {}, 0)
  expect(Object.fromEntries(Object.entries(body).filter(([field]) => field.endsWith('_md5')))).toEqual(hashes)
})

it('knows how phones say that they have no id', () => {
  // The id of 257 characters is one over the limit; the last one is kept, without its spaces.
  expect(['', '0000-0000', 'None', '__OAID__', '{id}', 'x'.repeat(257), undefined, ' a1 '].map(validId).filter(Boolean)).toEqual(['a1'])
})
