/*
 * Checks when a brand library is downloaded, kept or replaced, with the service's files played by
 * an object in memory.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { loadBrands } from './libraries'

/**
 * Hoisted because the mock's factory is moved above the ordinary declarations.
 */
const host = vi.hoisted(() => ({ files: {} as Record<string, string> }))
vi.mock('@/api/searchLibraries', () => ({ getLibraryFile: async (name: string) => host.files[name] ?? '' }))

async function namesWith(version: string, file: string) {
  host.files = { 'brandList_key.txt': version, 'brandList.txt': file }
  return (await loadBrands()).map(({ name }) => name).join()
}

// Removing the list is enough to force a download, whatever version is still stored. 'Nameless'
// has no second field and is dropped, which leaves Abc and Def.
beforeEach(async () => {
  uni.removeStorageSync('brandList')
  await namesWith('1', 'Abc,,xyz;;Nameless;;Def,,uvw')
})

it.each([
  ['the same version', '1', 'New,,n;;', 'Abc,Def'],
  ['a new version', '2', 'New,,n;;', 'New'],
  ['no version', '', 'New,,n;;', 'New'],
  ['no network', '', '', 'Abc,Def'],
  ['an error page', '2', '<html>', 'Abc,Def'],
])('with %s the library holds the right brands', async (_, version, file, names) => {
  expect(await namesWith(version, file)).toBe(names)
})

it('a failed download and a broken copy are both made good at the next opening', async () => {
  await namesWith('2', '')
  expect(await namesWith('2', 'New,,n;;')).toBe('New')
  uni.setStorageSync('brandList', '[{"na')
  expect(await namesWith('2', 'Newer,,n;;')).toBe('Newer')
})
