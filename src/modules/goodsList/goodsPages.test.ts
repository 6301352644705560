/*
 * Checks that goodsKeyOf gives newRows keys which drop true repeats and keep goods that differ.
 */
import type { ListedProduct } from '@/domain/product/product'
import { expect, it } from 'vitest'
import { newRows } from '@/utils/pages'
import { goodsKeyOf } from './goodsPages'

const [a, b] = [{ originSite: 'A', externalId: '1' }, { originSite: 'A', externalId: '2' }]

// The second pair share id 7, but externalId comes first, so their keys stay 'A 1' and 'A 2'. The
// last pair have no key, and neither is dropped.
it.each<[string, ListedProduct[], number]>([
  ['repeated', [a, a], 1],
  ['that share what their site calls an id', [{ ...a, id: 7 }, { ...b, id: 7 }], 2],
  ['of two sites', [a, { ...a, originSite: 'B' }], 2],
  ['without any id', [{ originSite: 'A', externalId: '' }, { originSite: 'A' }], 2],
])('of two goods %s the list shows as many as there are', (_, goods, count) => {
  expect(newRows(goods, [], goodsKeyOf)).toHaveLength(count)
})
