/*
 * Runs the real collector, journal, session and upload against a stubbed `uni`, whose requests end
 * in a simulated service. Storage outlives `start`, while the modules begin anew, which is how a
 * restart or a kill is played. The clock is faked, so delayed writes happen only when a test
 * advances it. Most checks compare the numbers in the service's log with those that were recorded.
 */
import type { StatReportBody } from './upload'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createStatistics } from '../../../sandbox/world/statistics'

/**
 * Taken before any stubbing, as the stub's own versions call them and would otherwise call
 * themselves.
 */
const { setStorageSync, removeStorageSync } = uni
const minute = 60_000

let service: ReturnType<typeof createStatistics>
let answer: () => unknown
/** After so many writes to storage the client is killed: nothing that it does then has an effect. */
let life: number

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockReturnValue()
  service = createStatistics()
  answer = () => ({ success: true })
  life = Infinity
  vi.stubGlobal('uni', {
    ...uni,
    getSystemInfoSync: () => ({}),
    // Removals spend the same budget as writes. With a life of 3, the fourth change does nothing
    // and raises no error, as after a kill.
    setStorageSync: (key: string, value: unknown) => life-- > 0 && setStorageSync(key, value),
    removeStorageSync: (key: string) => life-- > 0 && removeStorageSync(key),
    async request({ data }: { data: string }) {
      if (life <= 0)
        throw new Error('killed')
      const body = JSON.parse(data) as StatReportBody
      // Asked before the service takes the body: an answer that throws leaves the service without
      // the records, while a refusal comes after they were logged.
      const said = answer()
      service.take(body)
      return { data: said }
    },
  })
})
afterEach(() => void vi.useRealTimers())

/** The client starts: it knows only what lies in storage. */
async function start() {
  // Drops what the modules hold in memory, such as the journal's slots. The imports after it share
  // one fresh set.
  vi.resetModules()
  const { statCollect } = await import('./collector')
  const { upload } = await import('./upload')
  const { statSession } = await import('./session')
  return {
    upload,
    statSession,
    /** Makes some records, and leaves a moment to write them down. */
    async use(numbers: number[], more = {}) {
      for (const number of numbers)
        statCollect.addStatLog('ev', { number, ...more })
      // Longer than the journal's pause of 200 ms, so its write has run. It also begins a new
      // second, for which the collector counts from zero again.
      await vi.advanceTimersByTimeAsync(1000)
    },
  }
}

const count = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, at) => from + at)
const told = () => service.log.map(({ d }) => d.number)

// Each record contains the journal's separator, so a missing escape would tear it apart. The 200
// records pass the 50 that a slot holds, so kills also fall around a change of slot and around the
// removals after an upload.
it.each(count(1, 20))('killed after %d writes, the client has lost and doubled nothing that was written', async (writes) => {
  life = writes
  const first = await start()
  let written = 0
  for (const from of [1, 41, 81, 121, 161]) {
    await first.use(count(from, from + 39), { separator: '^~' })
    // A lower bound: when the last permitted write uses up the life, its batch isn't counted,
    // though it may be stored.
    if (life > 0)
      written = from + 39
    if (from === 121)
      await first.upload()
  }

  life = Infinity
  const second = await start()
  await second.use([1000])
  await second.upload()
  const numbers = told()
  expect(numbers.pop()).toBe(1000)
  // The numbers must run from 1 without gap or repetition, even where a kill after sending makes
  // the second client send a portion again.
  expect(numbers).toEqual(count(1, numbers.length))
  expect(numbers.length).toBeGreaterThanOrEqual(written)

  const uploads = service.uploads.length
  await second.upload()
  expect(service.uploads).toHaveLength(uploads)
})

const fail = (reason: string) => () => {
  throw new Error(reason)
}

it.each<[string, () => unknown]>([
  ['refuses them', () => ({ success: false })],
  ['has no answer', () => null],
  ['can\'t be reached', fail('timeout')],
])('records are sent again, before newer ones, when the service %s', async (_, wrong) => {
  const { use, upload } = await start()
  await use([1, 2])
  const good = answer
  answer = wrong
  await upload()
  // The refused records are in the old service's log already; a new one shows just what is sent
  // from here on.
  service = createStatistics()
  answer = good
  await use([3])
  await upload()
  expect(told()).toEqual([1, 2, 3])
})

it('nothing leaves before the user has agreed to it, and all of it then', async () => {
  const { use, upload } = await start()
  uni.setStorageSync('Zorvik_appPlatform', 'ios_cn')
  await use([1, 2])
  // Not awaited yet: it waits for the consent, and with a faked clock that wait ends only through
  // the advances below.
  const done = upload()
  await vi.advanceTimersByTimeAsync(minute)
  expect(service.uploads).toEqual([])
  uni.setStorageSync('appPrivacyDialogShow', 'yes')
  await vi.advanceTimersByTimeAsync(1000)
  await done
  expect(told()).toEqual([1, 2])
})

it('a full storage costs no records as long as the client runs', async () => {
  const { use, upload } = await start()
  // Only writing fails. The records stay in the journal's memory, from which the upload reads
  // them.
  vi.stubGlobal('uni', { ...uni, setStorageSync: fail('quota exceeded') })
  for (const from of [1, 41, 81, 121])
    await use(count(from, from + 39))
  await upload()
  expect(told()).toEqual(count(1, 160))
  const uploads = service.uploads.length
  await upload()
  expect(service.uploads).toHaveLength(uploads)
})

it('a flood is cut off, the newest records are kept, and one that is too large harms no other', async () => {
  const { use, upload } = await start()
  await use(count(1, 60))
  await upload()
  expect(told()).toEqual(count(1, 50))

  service = createStatistics()
  // Batches of 49 stay under the limit of 50 a second. The 21 rounds make 1029 records, 101 to
  // 1129, more than the ring's 20 slots of 50 can hold.
  for (let from = 101; from <= 1081; from += 49)
    await use(count(from, from + 48))
  await use([2000], { text: 'a'.repeat(2_000_000) })
  await upload()
  const numbers = told()
  expect(numbers.length).toBeGreaterThan(900)
  expect(numbers.length).toBeLessThanOrEqual(1000)
  // With 951 numbers, for example, these must be 180 to 1129 and then 2000: only the oldest are
  // gone.
  expect(numbers).toEqual([...count(1130 - numbers.length + 1, 1129), 2000])
})

it.each([[20, true], [31, false]])('who comes back after %d minutes goes on with his visit: %s', async (pause, goesOn) => {
  const first = await start()
  first.statSession.init()
  vi.clearAllTimers()
  // Moves the clock without running timers, so the stored time stays that of the first `init`: 20
  // minutes lie within the half hour, 31 don't.
  vi.setSystemTime(Date.now() + pause * minute)
  const second = await start()
  second.statSession.init()
  expect(second.statSession.getSessionKey() === first.statSession.getSessionKey()).toBe(goesOn)
})
