/*
 * Checks both ways into the search by picture: one chosen by the user, and a long press on a
 * product. Dialogs, the picker and the download are stubbed with answers that succeed, so each
 * test changes just the condition it is about.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { watchNavigation } from '../../../tests/navigation'
import { restart } from '../../../tests/stores'
import { imgLongTap, isRecentLongPress, pickerImageToImageSearch } from './imageSearch'

vi.mock('../device/permission', () => ({ requestCustomPermission: async () => true }))

let calls: ReturnType<typeof watchNavigation>

beforeEach(() => {
  restart()
  calls = watchNavigation('pages/index/index')
  // The first entry is the album when a source is asked for, and similar products after a long
  // press.
  uni.showActionSheet = vi.fn().mockResolvedValue({ tapIndex: 0 })
  uni.chooseImage = vi.fn().mockResolvedValue({ tempFilePaths: ['/tmp/1.jpg'] })
  uni.downloadFile = vi.fn().mockResolvedValue({ statusCode: 200, tempFilePath: '/tmp/a b.jpg' })
})

it('the user searches by a picture from the album', async () => {
  expect(await pickerImageToImageSearch(true, 'mercari')).toBe(true)
  expect(calls).toEqual([['navigateTo', '/subPackages/pagesB/imageSearch?originSite=mercari']])
  expect(getStorageSync('imageSearchGetImage')).toBe('/tmp/1.jpg')
})

it('users who don\'t want their album opened aren\'t asked for a picture', async () => {
  // For this store consents first asks in a modal, and without a confirmation the picker is never
  // reached.
  safeSetStorageSync('adProType', 'huawei')
  expect(await pickerImageToImageSearch()).toBe(false)
  expect(uni.chooseImage).not.toHaveBeenCalled()
})

it('a long press on a product finds similar ones, and its end is no tap', async () => {
  // A guest's press is dropped before the debounced answer, as is the next one with the setting
  // off, so neither delays the third.
  imgLongTap('https://pictures.example/1.jpg', 'RAKUMA')
  expect(isRecentLongPress()).toBe(false)
  useApp().UPDATE_LOGIN('abc')
  useSetting().setData({ goodsImageLongpress: false })
  imgLongTap('https://pictures.example/1.jpg', 'RAKUMA')
  expect(isRecentLongPress()).toBe(false)
  useSetting().setData({ goodsImageLongpress: true })
  imgLongTap('https://pictures.example/1.jpg', 'RAKUMA')
  // The flag is set before the first await, so it holds as soon as the press is handled.
  expect(isRecentLongPress()).toBe(true)
  await vi.waitFor(() => expect(calls.at(-1)).toEqual(['navigateTo', '/subPackages/pagesB/imageSearch?imgTempUrl=%2Ftmp%2Fa%20b.jpg&originSite=RAKUMA']))
  // It falls once the sheet is answered, before the download starts.
  expect(isRecentLongPress()).toBe(false)
})
