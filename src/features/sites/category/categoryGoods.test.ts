/*
 * Tests how shelves are read page by page and which category a site opens with. The two request
 * functions share one mock, so the real `@/api/search` and `nextGoods` run together, and a test
 * can check both the goods that come out and the queries that went in. `answers` must queue the
 * pages before anything is read.
 */
import type { Position, Shelf } from './categoryGoods'
import type { Category } from '@/domain/sites/category'
import { expect, it, vi } from 'vitest'
import { RequestError } from '@/request/error'
import { firstCategory, nextGoods } from './categoryGoods'

/**
 * `vi.mock` is lifted above the imports, so the mock it hands out has to be created by
 * `vi.hoisted` to exist by then.
 */
const call = vi.hoisted(() => vi.fn())
vi.mock('@/request', () => ({ get: call, post: call }))

const category = (linkedId: number | string, child?: Category[]): Category => ({ id: 1, pid: 0, linkedId, name: '', child })
const shelfOf = (site: string): Shelf => ({ site, top: category(100), child: category(101) })
const goods = (count: number) => Array.from({ length: count }, (_, id) => ({ id }))

function answers(...pages: object[]) {
  // Drops the calls and unused answers of the test before, since the tests compare the whole list
  // of calls.
  call.mockReset()
  pages.forEach(page => page instanceof Error ? call.mockRejectedValueOnce(page) : call.mockResolvedValueOnce(page))
}

/** How many goods each step brings, up to the end of the shelf. */
async function readAll(site: string): Promise<number[]> {
  const steps: number[] = []
  let position: Position | undefined
  // The first step has no position and starts the shelf; each later one goes on from the cursor
  // before it, until none comes.
  do {
    const { list, cursor } = await nextGoods(shelfOf(site), position)
    steps.push(list.length)
    position = cursor
  } while (position)
  return steps
}

// Portions and topping up explain the steps. ZOZOTOWN shows 8 of its 60 goods, then 15 three
// times, then the last 7; the next page counts as an arrival again, so its 10 come as 8 and 2.
// MAGI's 3 goods are fewer than 8, so the next 6 join them to make 9.
it.each([
  ['RAKUMA', [{ list: goods(40), totalPage: 2 }, { list: goods(9), totalPage: 2 }], [40, 9], 'page', [1, 2]],
  ['MAGI', [{ list: goods(3), meta: { hasNext: true } }, { list: goods(6) }], [9], 'page', [1, 2]],
  ['ZOZOTOWN', [{ data: goods(60), count: 1 }, { data: goods(10), count: 1 }], [8, 15, 15, 15, 7, 8, 2], 'pno', [0, 1]],
  ['mercari', [{ list: [], meta: { hasNext: true } }, { list: goods(37), meta: { hasNext: false } }], [8, 8, 8, 8, 5], 'page', [0, 1]],
  ['BUNJANG', [{ list: goods(5), object: ['abc'], meta: { hasNext: true } }, { list: goods(8), object: 123, meta: { hasNext: true } }, { list: goods(1) }], [13, 1], 'cursor', [undefined, 'abc', '123']],
])('%s is read to its end', async (site, pages, steps, parameter, asked) => {
  answers(...pages)
  expect(await readAll(site)).toEqual(steps)
  expect(call.mock.calls.map(([, query]) => query[parameter])).toEqual(asked)
})

// Three goods call for topping up, but page 2 fails. The 3 are shown and the position stays at
// page 2, which the next step asks for again.
it('keeps a short page whose successor fails, and asks for that one again', async () => {
  answers({ list: goods(3), totalPage: 2 }, new Error('down'), { list: goods(4), totalPage: 2 })
  expect(await readAll('SURUGA')).toEqual([3, 4])
  expect(call.mock.calls.map(([, { page }]) => page)).toEqual([1, 2, 2])
})

it('asks each site in its own words', async () => {
  answers({ list: [] }, { list: [] })
  await nextGoods(shelfOf('PAYPAY'))
  // The child has an empty `linkedId`, so the category falls to the first one below it, 7.
  await nextGoods({ ...shelfOf('RAKUTEN'), child: category('', [category(7)]) })
  const [[, paypay], [, rakuten]] = call.mock.calls
  expect(paypay).not.toHaveProperty('keyword')
  expect(rakuten).toMatchObject({ news: '', cid: 7, limit: 40, originSite: 'RAKUTEN' })
})

// Nine goods reach the minimum of 8, so one answer is enough, even for mercari, where a filled
// page without `meta` counts as having a successor.
it.each(['RAKUMA', 'BUNJANG', 'mercari', 'MAGI'])('on %s a category that has none below it shows its own goods', async (site) => {
  answers({ list: goods(9) })
  expect((await nextGoods({ site, top: category(100) })).list).not.toEqual([])
  expect(call.mock.lastCall![1]).toMatchObject({ cid: 100 })
})

// The refusal must end as an empty last page and not as a rejection.
it.each([['RAKUMA', '暂无数据'], ['ANIMATE', '没有找到']])('%s refuses when a shelf is empty', async (site, message) => {
  answers(new RequestError('refused', message))
  expect(await nextGoods(shelfOf(site))).toEqual({ list: [], hasMore: false })
})

// Ids match as text, so 3 finds '3'. Both 0, which counts as no wish, and the unknown 99 fall to
// the first category with children, 2.
it.each([[3, '3'], [0, 2], [99, 2]])('the category %s opens %s', (wanted, opened) => {
  const tree = [category(1), category(2, [category(21)]), category('3', [category(31)])]
  expect(firstCategory(tree, wanted)?.linkedId).toBe(opened)
})
