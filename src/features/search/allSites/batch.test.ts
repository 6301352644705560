/*
 * Checks how goods of several sites are merged and when a batch releases them. The `search` helper
 * starts a batch with a hand-driven clock and hand-settled answers, so each test fixes the exact
 * order of answers and deadlines. What reached the reader is collected in `shown`, one string for
 * each release.
 */
import type { Batch, Clock, SiteAnswer } from './batch'
import { describe, expect, it } from 'vitest'
import { startBatch } from './batch'
import { weightedInterleave } from './interleave'

const itemsOf = (site: string, count: number) => Array.from({ length: count }, (_, index) => `${site}${index + 1}`)

// A weight of 0 loses no goods: in the second case A still takes turns with B.
it.each([
  [[2, 1], [3, 3], 'A1 B1 A2 A3 B2 B3'],
  [[0, 1], [2, 2], 'A1 B1 A2 B2'],
  [[1, 1, 2], [1, 6, 8], 'C1 A1 B1 C2 C3 B2 C4 B3 C5 C6 B4 C7 C8 B5 B6'],
])('weights %j over %j goods give %s', (weights, counts, merged) => {
  expect(weightedInterleave(weights.map((weight, place) => ({ weight, items: itemsOf('ABC'[place], counts[place]) }))).join(' ')).toBe(merged)
})

/** Sites by their deadlines in seconds, which answer when the test says so. */
function search(deadlines: Record<string, number>) {
  const calls: Record<string, { resolve: (answer: SiteAnswer<string>) => void, reject: (error: unknown) => void }> = {}
  const timers = new Set<{ run: () => void, delay: number }>()
  // Records timers instead of starting them. The returned function removes one, which is how
  // ending a batch calls off its deadlines.
  const clock: Clock = (run, delay) => {
    const timer = { run, delay }
    timers.add(timer)
    return () => timers.delete(timer)
  }
  const shown: string[] = []
  const batch = startBatch<string>({
    sites: Object.entries(deadlines).map(([originSite, minReturnDuration]) => ({ originSite, originName: '', minReturnDuration })),
    // `ask` is called while `startBatch` runs, so each site's entry in `calls` exists before a
    // test first answers.
    ask: ({ originSite }) => new Promise((resolve, reject) => calls[originSite] = { resolve, reject }),
    show: items => shown.push(items.join(' ')),
    clock,
  })
  // A real timeout lets the pending promise callbacks run first, so the batch has dealt with the
  // answer before the test goes on.
  const settled = () => new Promise(resolve => setTimeout(resolve))
  return {
    batch,
    shown,
    // Seconds count from the start of the batch, not from the previous call. Each timer is deleted
    // before it runs, so it fires once.
    pass(seconds: number) {
      for (const timer of timers) {
        if (timer.delay <= seconds * 1000 && timers.delete(timer))
          timer.run()
      }
    },
    answer(site: string, count = 2, hasMore = false) {
      calls[site].resolve({ items: itemsOf(site, count), hasMore })
      return settled()
    },
    fail(site: string) {
      calls[site].reject('down')
      return settled()
    },
  }
}

describe('a batch', () => {
  // C's failure completes the group of 2 seconds, as a failed site counts as answered. S is
  // released along with it, though T from its own group is still silent.
  it('shows a group once it is complete, with all else that has come', async () => {
    const { answer, fail, shown } = search({ S: 5, T: 5, A: 2, B: 2, C: 2 })
    await answer('S')
    await answer('A')
    await answer('B', 0)
    expect(shown).toEqual([])
    await fail('C')
    expect(shown).toEqual(['A1 S1 A2 S2'])
  })

  it('waits for a slow site until the deadline, and shows later answers one by one', async () => {
    const { answer, pass, shown } = search({ A: 2, B: 2, C: 2 })
    await answer('B')
    pass(2)
    await answer('C')
    expect(shown).toEqual(['B1 B2', 'C1 C2'])
  })

  // A's deadline has passed, but that of B and C is still open, so its answer is held until 3
  // seconds.
  it('keeps a site that missed its deadline for the next release', async () => {
    const { answer, pass, shown } = search({ A: 0, B: 3, C: 3 })
    pass(0)
    await answer('A')
    await answer('B')
    expect(shown).toEqual([])
    pass(3)
    expect(shown).toEqual(['A1 B1 A2 B2'])
  })

  // C completes its own group and is shown at once; A then waits until B, the last site, fails.
  it('shows what is left and knows of further pages, though the last site fails', async () => {
    const { batch, answer, fail, pass, shown } = search({ A: 0, B: 0, C: 3 })
    pass(0)
    await answer('C', 1)
    await answer('A', 1, true)
    await fail('B')
    expect(shown).toEqual(['C1', 'A1'])
    expect(await batch.done).toEqual({ items: ['C1', 'A1'], hasMore: true, failures: [{ site: expect.objectContaining({ originSite: 'B' }), error: 'down' }] })
  })

  it.each<[string, (batch: Batch<string>, pass: (seconds: number) => void) => void]>([
    ['has waited at the end since before the last deadline', (batch, pass) => {
      batch.giveWay()
      pass(3)
    }],
    ['comes to the end after it', (batch, pass) => {
      pass(3)
      batch.giveWay()
    }],
  ])('a late site gives way to the next page for a reader who %s', async (_, wait) => {
    const { batch, answer, pass } = search({ A: 2, B: 3 })
    await answer('A')
    wait(batch, pass)
    // `done` wins the race only if it has already settled; otherwise the plain string does.
    expect(await Promise.race([batch.done, 'waits'])).toEqual({ items: ['A1', 'A2'], hasMore: true, failures: [] })
  })

  // With nothing shown at the last deadline the batch goes on. A's goods then cancel the reader's
  // wish for the next page, so B and C are still awaited.
  it('a late site is waited for while there is something to read, or nothing at all', async () => {
    const { batch, answer, pass } = search({ A: 2, B: 3, C: 3 })
    batch.giveWay()
    pass(3)
    await answer('A')
    expect(await Promise.race([batch.done, 'waits'])).toBe('waits')
  })

  // Cancelling drops A's held goods and the timer, and B's later answer is ignored.
  it('shows nothing once it is cancelled', async () => {
    const { batch, answer, pass, shown } = search({ A: 1, B: 1 })
    await answer('A')
    batch.cancel()
    pass(1)
    await answer('B')
    expect(shown).toEqual([])
  })
})
