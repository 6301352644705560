/*
 * Runs usePortions on a real paged list with a fake service and a fake clock, to check when cards
 * appear, when the next page is asked for and what a reload or refresh does to cards already
 * shown. The last table checks deal alone.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { usePagedList } from '@/composables/loading/paging'
import { deal } from './columns'
import { usePortions } from './portions'

vi.mock('@/composables/ui/tips', () => ({ Tips: vi.fn() }))
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * Also lets promises settle between timers, which drawing needs because it awaits after each
 * portion.
 */
const pass = vi.advanceTimersByTimeAsync

function waterfall() {
  const service = { name: 'old', size: 50, asked: [] as number[] }
  // The watcher and the cleanup of usePortions belong to this scope; stopping it stands for
  // leaving the page.
  const scope = effectScope()
  return scope.run(() => {
    const list = usePagedList(async ({ page }) => {
      service.asked.push(page)
      // Each id tells which answer, page and place it came from, so old and new rows can be told
      // apart.
      return Array.from({ length: service.size }, (_, place) => ({ id: `${service.name} ${page} ${place}` }))
    }, { limit: 50 })
    const { portions } = usePortions({ list, columns: 2, leastWait: 300 }, async () => [0, 0])
    list.more()
    return { service, scope, list, shown: () => portions.value.flatMap(({ rows }) => rows.map(({ id }) => id)) }
  })!
}

it('a quick first page waits for the placeholders, then comes ten at a time', async () => {
  const { shown } = waterfall()
  const counts = []
  // Portions come at 300, 350, 400, 450 and 500 ms, and each look falls between two of them or
  // after the last.
  for (const time of [290, 20, 50, 50, 50, 50, 500]) {
    await pass(time)
    counts.push(shown().length)
  }
  expect(counts).toEqual([0, 10, 20, 30, 40, 50, 50])
})

it.each([
  { then: 'nothing', asked: [1, 2] },
  { then: 'reload', asked: [1, 1] },
  { then: 'refresh', asked: [1, 1] },
  { then: 'leave', asked: [1] },
] as const)('wishes for more while cards are drawn, then $then: pages $asked', async ({ then, asked }) => {
  const { service, scope, list } = waterfall()
  await pass(360)
  // Both wishes fall into the drawing and are held back; afterwards they lead to one question for
  // page 2, or to none after a fresh start.
  list.more()
  list.more()
  await pass(100)
  expect(service.asked).toEqual([1])
  if (then === 'leave')
    scope.stop()
  else if (then !== 'nothing')
    list[then]()
  await pass(2000)
  expect(service.asked).toEqual(asked)
})

it('nothing of the last question is drawn after a new one', async () => {
  const { service, list, shown } = waterfall()
  await pass(360)
  service.name = 'new'
  list.reload()
  // Just short of the 300 ms wait, which begins anew with a reload.
  await pass(290)
  expect(shown()).toEqual([])
  await pass(1000)
  expect(shown()).toEqual(list.batches.flat().map(({ id }) => id))
})

it('a refresh changes the cards in their places, and takes away what is left over', async () => {
  const { service, list, shown } = waterfall()
  await pass(1000)
  Object.assign(service, { name: 'new', size: 23 })
  list.refresh()
  await pass(10)
  expect([shown()[9], shown()[10]]).toEqual(['new 1 9', 'old 1 10'])
  await pass(1000)
  expect(shown()).toHaveLength(23)
  // With 22 rows there are still three portions, and the last is drawn again because it holds
  // three cards instead of two.
  list.remove(list.batches[0][22])
  await pass(1000)
  expect(shown()).toEqual(list.batches.flat().map(({ id }) => id))
})

it.each([
  { heights: [0, 0], places: [[20, 22], [21, 23]] },
  { heights: [3000, 3250], places: [[20, 22], [21, 23]] },
  { heights: [3000, 3400], places: [[20, 22, 23], [21]] },
  { heights: [3400, 3000], places: [[20], [21, 22, 23]] },
])('below columns of $heights px the next cards stand at $places', ({ heights, places }) => {
  expect(deal([...'abcd'], 20, heights).columns.map(cards => cards.map(({ index }) => index))).toEqual(places)
})
