/*
 * Drives `usePagedList` against a made-up service that holds back its answers, so a test can
 * change rows or ask something else while a question is open. `listOf` numbers its rows from 0 and
 * serves ten to a page; `asked` keeps the page numbers in the order of asking, and `ids` gives the
 * rows that the list shows. A question waits until `settle` or the test itself lets it go. Where
 * page sizes or the service's word on further pages matter, the tests bring an `ask` of their own.
 */
import type { PagedList, PageQuery } from './paging'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { RequestError } from '@/request/error'
import { usePagedList } from './paging'
import { retryAll } from './retry'

interface Row { id: number }
/**
 * `vi.mock` is lifted above the imports, and `vi.hoisted` lifts the array that its factory refers
 * to along with it.
 */
const toasts = vi.hoisted(() => [] as unknown[])
vi.mock('@/platform/toast', () => ({ tw: (message: unknown) => toasts.push(message) }))

/** A service of so many rows, whose answers come when they are let go. */
function listOf(count: number) {
  const service = { rows: Array.from({ length: count }, (_, id): Row => ({ id })), asked: [] as number[] }
  const waiting: { answer: () => void, fail: () => void }[] = []
  const ask = ({ page, limit }: PageQuery) => new Promise<{ list: Row[], total: number }>((resolve, reject) => {
    service.asked.push(page)
    // The array is picked when the question is asked, so one assigned to `service.rows` later
    // doesn't change this answer. A change within the same array would.
    const { rows } = service
    waiting.push({ answer: () => resolve({ list: rows.slice((page - 1) * limit, page * limit), total: rows.length }), fail: () => reject(new RequestError('offline')) })
  })
  const scope = effectScope()
  const list = scope.run(() => usePagedList(ask, { limit: 10 }))!
  const settle = async (how: 'answer' | 'fail' = 'answer') => {
    // The timer after each answer gives the list time to ask for a further page, which then joins
    // the queue and is settled in the same way. One call thus sees a whole update through.
    for (; waiting.length; await new Promise(resolve => setTimeout(resolve)))
      waiting.shift()![how]()
  }
  return { service, waiting, list, settle, scope, ids: () => list.batches.flat().map(({ id }) => id) }
}
async function readTwoPages() {
  const opened = listOf(35)
  for (let page = 1; page <= 2; page++) {
    opened.list.more()
    await opened.settle()
  }
  return opened
}
const upTo = (count: number) => Array.from({ length: count }, (_, id) => id)

beforeEach(() => toasts.length = 0)

it('the answer to an older question is dropped, whenever it comes', async () => {
  const { service, waiting, list, settle, ids } = listOf(3)
  list.more()
  service.rows = [{ id: 7 }]
  list.reload()
  // Taken out of the queue, the older question is left open while `settle` answers the newer one.
  const [late] = waiting.splice(0, 1)
  await settle()
  late.answer()
  await settle()
  expect(ids()).toEqual([7])
})

it('a page that failed is asked for again, and one under way is asked for once', async () => {
  const { service, list, settle, ids } = listOf(25)
  list.more()
  await settle()
  list.more()
  // The page is under way already, so this second wish returns without a question.
  list.more()
  await settle('fail')
  expect([list.state, ids()]).toEqual(['failed', upTo(10)])
  list.more()
  await settle()
  list.more()
  await settle()
  expect(service.asked).toEqual([1, 2, 2, 3])
  expect([list.state, ids()]).toEqual(['end', upTo(25)])
})

it('a refresh that fails says so and leaves the rows, and the next page comes after them', async () => {
  const { list, settle, ids } = listOf(25)
  list.more()
  await settle()
  const refreshed = list.refresh()
  await settle('fail')
  expect(await refreshed).toBe(false)
  expect([list.state, toasts.length]).toEqual(['ready', 1])
  // The failed refresh never moved the place where the rows end, so this asks for page 2.
  list.more()
  await settle()
  expect(ids()).toEqual(upTo(20))
})

it.each([
  ['a pull', 'refresh', 1],
  ['an update', 'update', 0],
] as const)('%s without an answer is made up for when the service is back, without a further word', async (_, ask, told) => {
  const { service, list, settle, ids } = await readTwoPages()
  service.rows.unshift({ id: 99 })
  list[ask]()
  // Each round but the last ends in a failure, and `retryAll` sets off the next try. A pull that
  // failed is made up for by an update, which reads both pages and raises no toast of its own.
  for (const how of ['fail', 'fail', 'answer'] as const) {
    expect(ids()).toEqual(upTo(20))
    await settle(how)
    retryAll()
    await nextTick()
  }
  // The new row pushed the reader's last one to a third page.
  expect([ids(), toasts.length]).toEqual([[99, ...upTo(20)], told])
  expect(service.asked).toEqual([1, 2, 1, 1, 1, 2])
})

it('a waterfall whose reader pulled in vain stays as it is until he pulls again', async () => {
  const { service, list, settle } = listOf(25)
  list.more()
  await settle()
  list.hold()
  // Letting go doesn't undo that the list is a waterfall, and such a list isn't updated when the
  // service is back.
  list.release()
  list.refresh()
  await settle('fail')
  retryAll()
  await nextTick()
  expect(service.asked).toEqual([1, 1])
})

it('an update that gets only its first page leaves the failure known', async () => {
  const { waiting, list, settle, ids } = await readTwoPages()
  list.refresh()
  await settle('fail')
  list.update()
  waiting.shift()!.answer()
  await vi.waitUntil(() => waiting.length)
  // The error is replaced when the whole update has ended, not page by page.
  expect(list.error).toBeDefined()
  await settle()
  expect([list.error, ids()]).toEqual([undefined, upTo(20)])
})

it.each([
  ['that was never shown', 20, 'new', 'failed'],
  ['whose rows were removed meanwhile', 20, 'ready', 'failed'],
  ['that is known to be empty', 0, 'end', 'end'],
])('a refresh that fails leaves no list waiting: one %s', async (_, count, before, after) => {
  const { list, settle } = listOf(count)
  if (before !== 'new')
    list.more()
  await settle()
  expect(list.state).toBe(before)
  list.refresh()
  // Emptying the list makes `remove` wish for a next page, but the refresh under way keeps that
  // from being asked. Its failure must therefore change the state itself, or an empty list would
  // stay "ready".
  list.remove(...list.batches.flat())
  await settle('fail')
  expect(list.state).toBe(after)
})

// Each happening falls between the question for page 1 of the update and its answer, with 20 rows
// read. A wish for more raises the goal from 20 to 30 rows. A row put in front makes it 21, so
// after 10 and 20 a third page is needed, which gives 30 rows: 99 and 0 to 28.
it.each<[string, (list: PagedList<Row>, service: { rows: Row[] }) => unknown, number[]]>([
  ['its reader wants the next page', list => list.more(), upTo(30)],
  ['he wants it, and it begins anew', list => [list.more(), list.update()], upTo(30)],
  ['a row is removed', (list, service) => [service.rows = service.rows.slice(1), list.remove({ id: 0 })], upTo(21).slice(1)],
  ['a row is put in front', (list, service) => [service.rows = [{ id: 99 }, ...service.rows], list.prepend({ id: 99 })], [99, ...upTo(29)]],
  ['he pulls', list => list.refresh(), upTo(10)],
  ['he asks something else', (list, service) => [service.rows = [{ id: 7 }], list.reload()], [7]],
])('while an update is on its way, %s', async (_, happen, expected) => {
  const { service, list, settle, ids } = await readTwoPages()
  list.update()
  happen(list, service)
  // After a row was removed or put in front, the first answer is thrown away and the update starts
  // again from page 1.
  await settle()
  expect(ids()).toEqual(expected)
})

it('an update shows each page as it comes, and asks for no page more when rows are gone', async () => {
  const { service, waiting, list, settle, ids } = listOf(80)
  for (let page = 1; page <= 6; page++) {
    list.more()
    await settle()
  }
  const without = (...gone: number[]) => (id: number) => !gone.includes(id)
  service.rows = service.rows.filter(({ id }) => without(3, 59)(id))
  list.update()
  waiting.shift()!.answer()
  await vi.waitUntil(() => waiting.length)
  // The first page now brings 0 to 10 without 3. The old rows 11 to 59 stay behind it, so 59 is
  // seen until its own page has come.
  expect(ids()).toEqual(upTo(60).filter(without(3)))
  await settle()
  // Six pages still make 60 rows, and with two gone they reach up to 61.
  expect(ids()).toEqual(upTo(62).filter(without(3, 59)))
  expect(service.asked).toHaveLength(12)
})

it('an update of a list that shrank ends where that ends', async () => {
  const { service, list, settle, ids } = await readTwoPages()
  service.rows = service.rows.slice(0, 5)
  list.update()
  // The first answer is already the end, so the old rows 5 to 19 aren't kept behind it.
  await settle()
  expect([list.state, ids()]).toEqual(['end', upTo(5)])
})

it('another question that fails begins anew', async () => {
  const { list, settle, ids } = listOf(25)
  list.more()
  await settle()
  list.reload()
  await settle('fail')
  expect([list.state, ids()]).toEqual(['failed', []])
  // `reload` has set the place back to the start, so this asks for page 1.
  list.more()
  await settle()
  expect(ids()).toEqual(upTo(10))
})

it.each([
  ['by the user, while a page is under way', true],
  ['elsewhere', false],
])('rows removed %s leave no gap', async (_, isOwn) => {
  const { service, list, settle, ids } = listOf(35)
  list.more()
  await settle()
  if (isOwn)
    list.more()
  service.rows = service.rows.filter(({ id }) => id !== 3 && id !== 5)
  if (isOwn)
    list.remove({ id: 3 }, { id: 5 })
  while (list.state !== 'end') {
    list.more()
    // With 3 and 5 gone, 10 and 11 move up from page 2 to page 1. The list has to ask for page 1
    // again, or they would be missed.
    await settle()
  }
  // Rows removed elsewhere may still be shown, so 3 and 5 are left out of the comparison.
  expect(ids().filter(id => id !== 3 && id !== 5)).toEqual(upTo(35).filter(id => id !== 3 && id !== 5))
})

it.each([
  ['short pages', [50, 30, 30, 10], 0, [1, 2, 3, 4]],
  ['short pages, after a row was removed', [50, 30, 30, 10], 3, [1, 2, 3, 3, 4]],
  ['a last page that repeats below the total', [50, 50, 10], 0, [1, 2, 3, 4]],
])('%s: every row comes, and then the end', async (_, sizes, removeAfter, pages) => {
  const rows = upTo(120).map(id => ({ id }))
  const answers = sizes.map(size => rows.splice(0, size))
  const expected = answers.flat().slice(removeAfter ? 1 : 0)
  const asked: number[] = []
  const list = effectScope().run(() => usePagedList(async ({ page }) => {
    asked.push(page)
    // A page past the last repeats the last. The total falls to 119 once the row is removed, so
    // that it agrees with what the list then holds.
    return { list: answers[Math.min(page, answers.length) - 1], total: removeAfter && asked.length > removeAfter ? 119 : 120 }
  }, { limit: 50 }))!
  // The limit on turns makes a list that never ends fail the test instead of hanging it.
  for (let turn = 1; list.state !== 'end' && turn < 10; turn++) {
    await list.more()
    if (turn === removeAfter)
      list.remove({ id: 0 })
  }
  // After the removal page 3 is asked for again and brings nothing new, so the same `more` goes on
  // to page 4. In the last case 110 rows come of 120 announced, and page 4 adds none, which ends
  // the list.
  expect([list.state, list.batches.flat(), asked]).toEqual(['end', expected, pages])
})

it('a null among the rows is left out', async () => {
  const list = effectScope().run(() => usePagedList(async () => [{ id: 1 }, null as unknown as Row]))!
  await list.more()
  expect(list.batches).toEqual([[{ id: 1 }]])
})

it('a list without its page takes no answers', async () => {
  const { list, settle, scope, ids } = listOf(3)
  list.more()
  scope.stop()
  // The answer still comes, but stopping the scope has cleared `newest`, so it is dropped.
  await settle()
  expect(ids()).toEqual([])
})

it.each([
  ['goods on the third page', 2, true, 3, [{ id: 1 }]],
  ['an empty last page', Infinity, false, 1, []],
  ['empty pages without end', Infinity, true, 30, []],
])('empty pages are passed over while the service says that more follow: %s', async (_, filled, hasMore, calls, rows) => {
  // Pages count from 0 here, so goods on page 2 take three calls: 0, 1 and 2.
  const ask = vi.fn(async ({ page }: PageQuery) => ({ list: page === filled ? [{ id: 1 }] : [], hasMore: hasMore && page !== filled }))
  const list = effectScope().run(() => usePagedList<Row>(ask, { firstPage: 0 }))!
  await list.more()
  expect([list.batches.flat(), list.state]).toEqual([rows, 'end'])
  // A single `more` made all these calls, and where the service promises pages without end it
  // stops after 30.
  expect(ask).toHaveBeenCalledTimes(calls)
})
