/*
 * Tests that categories are built into a tree and kept by site and level until the version
 * changes. The mock sits at the request itself, so the API functions and the storage take part.
 */
import { expect, it, vi } from 'vitest'
import { request } from '@/request'
import { getCategoryList } from './categories'

/**
 * Out of order on purpose: 3 comes before its parent 1, a root has 0 or '0' as parent, and 9 is
 * left out because no record 8 exists.
 */
const records = [
  { i: 3, p: '1', l: 'c', n: '外套' },
  { i: 1, p: 0, l: 'a', n: '服饰', e: 'a.png' },
  { i: 9, p: 8, l: 'x', n: '无家可归' },
  { i: 2, p: '0', l: 'b', n: '书' },
]
const tree = [
  { id: 1, pid: 0, linkedId: 'a', name: '服饰', extra: 'a.png', child: [{ id: 3, pid: '1', linkedId: 'c', name: '外套' }] },
  { id: 2, pid: '0', linkedId: 'b', name: '书' },
]

it('fetches the categories of a site again only when the service has newer ones', async () => {
  let version: number | string = 12
  const asked: string[] = []
  vi.spyOn(request, 'get').mockImplementation(async (path) => {
    asked.push(path)
    return { code: 200, message: '', data: (path === 'category/version' ? version : records) as never }
  })

  expect(await getCategoryList('RAKUMA')).toEqual(tree)
  // The same version as a string must not cause a new fetch.
  version = '12'
  expect(await getCategoryList('RAKUMA')).toEqual(tree)
  expect(asked.splice(0)).toEqual(['category/version', 'category/list', 'category/version'])

  // Another level has its own keys, so it is fetched although the version is unchanged.
  await getCategoryList('RAKUMA', 2)
  version = 13
  await getCategoryList('RAKUMA')
  expect(asked).toEqual(['category/version', 'category/list', 'category/version', 'category/list'])
})
