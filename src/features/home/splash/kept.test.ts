/*
 * Plays several starts of the client, with the service and the picture store mocked, while the
 * records pass through `uni` storage. A prefetch that succeeds replaces what the one before it
 * kept, so each step builds on the last and the order of the calls matters.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { getOpenScreenConfigList } from '@/api/advertising'
import { deletePicture, savePicture } from '@/platform/savedPictures'
import { prefetchAndCacheConfig, takeSplash } from './kept'

vi.mock('@/api/advertising')
vi.mock('@/platform/savedPictures')
vi.mock('@/platform/systemInfo', () => ({ getSysInfo: () => ({ osName: 'Android' }) }))

const answer = (...names: string[]) => vi.mocked(getOpenScreenConfigList).mockResolvedValueOnce(
  names.map((name, at) => ({ id: at + 1, name, imageUrl: `https://img.brisoma.example/${name}.png`, jumpType: 0, sort: 1, frequency: 1, durationType: 1 })),
)

beforeEach(() => {
  // The path has no web address, so the code takes it for a picture on the device.
  vi.mocked(savePicture).mockReset().mockImplementation(async address => `_doc/${/\w+(?=\.png)/.exec(address)}.png`)
  vi.mocked(deletePicture).mockReset()
})

it('pictures are fetched once, kept while they are advertised, and deleted afterwards', async () => {
  // Neither a null nor a record whose time is long over may be shown or break the reading.
  uni.setStorageSync('Zorvik_openScreenCacheData', [null, { id: 1, imageUrl: 'a.png', showTime: [1, 2] }])
  expect(takeSplash()).toBeUndefined()
  answer('summer', 'autumn')
  await prefetchAndCacheConfig()
  answer('autumn', 'winter')
  await prefetchAndCacheConfig()
  // Two pictures come with the first answer and only `winter` with the second, since `autumn` is
  // found by its original address.
  expect(savePicture).toHaveBeenCalledTimes(3)
  expect(vi.mocked(deletePicture).mock.calls.map(([path]) => path)).toEqual(['_doc/summer.png'])
  expect(takeSplash()).toMatchObject({ name: 'autumn', imageUrl: '_doc/autumn.png' })
  expect(takeSplash()).toBeUndefined()

  answer()
  await prefetchAndCacheConfig()
  expect(deletePicture).toHaveBeenCalledTimes(3)
  expect(uni.getStorageSync('Zorvik_openScreenCacheData')).toBe('')
})

it('a picture that can\'t be had stays at the service, and is tried again; a refusal changes nothing', async () => {
  vi.mocked(savePicture).mockRejectedValueOnce(new Error('offline'))
  answer('summer')
  await prefetchAndCacheConfig()
  // The refusal comes before anything is written, so the record with the service's address stays.
  vi.mocked(getOpenScreenConfigList).mockRejectedValueOnce(new Error('offline'))
  await expect(prefetchAndCacheConfig()).rejects.toThrow()
  expect(uni.getStorageSync('Zorvik_openScreenCacheData')).toMatchObject([{ imageUrl: 'https://img.brisoma.example/summer.png' }])
  answer('summer')
  await prefetchAndCacheConfig()
  expect(takeSplash()?.imageUrl).toBe('_doc/summer.png')
})
