/*
 * Checks that a loaded list of collected goods stays in step with the service while other pages
 * add and remove some.
 */
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useCollections } from './lists'

const product = (id: number, originSite = 'mercari') => ({ id, externalProductId: `m${id}`, originSite })
const kept = Array.from({ length: 14 }, (_, id) => product(id))

// `vi.mock` is hoisted above `kept`; this works because the list is read only when a page is asked
// for.
vi.mock('@/api/collections', () => ({
  getCollectUserList: async ({ page, limit }: { page: number, limit: number }) => ({ list: kept.slice((page - 1) * limit, page * limit), total: kept.length }),
}))

it('follows what is collected on other pages, and then goes on without a row twice or missing', async () => {
  const listeners = new Map<string, (change: object) => void>()
  // Catches the listeners, so that the test can send the events itself.
  Object.assign(uni, { $on: listeners.set.bind(listeners) })
  const { goods } = effectScope().run(() => useCollections(() => 'mercari'))!
  const tell = listeners.get('goodsCollectChanged')!
  await goods.reload()

  kept.unshift(product(20), product(21))
  // The repeated 20 and the product of another site must change nothing.
  for (const productInfo of [product(21), product(20), product(20), product(22, 'RAKUMA')])
    tell({ productId: productInfo.externalProductId, isCollected: true, productInfo })
  kept.splice(5, 1)
  tell({ productId: 'm3', isCollected: false })
  // Of 14 goods, two more and one less make 15; the 12 loaded rows become 13.
  expect([goods.total, goods.batches.flat()]).toEqual([15, kept.slice(0, 13)])

  await goods.more()
  expect([goods.state, goods.batches.flat()]).toEqual(['end', kept])
})
