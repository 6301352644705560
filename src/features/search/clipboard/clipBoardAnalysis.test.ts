/*
 * Runs the clipboard offer with the platform, the product service and the waits mocked, but with
 * real storage and stores. The setup before each case lets an offer through: a signed-in user on
 * an allowed platform with a goods link in the clipboard. The cases then change a condition, and
 * the recorded navigation calls show whether a dialog or a toast came of it.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { getExternalProductDetailV3 } from '@/api/productDetails'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { onCopy, readClipboard } from '@/platform/clipboard'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { watchNavigation } from '../../../../tests/navigation'
import { restart } from '../../../../tests/stores'
import { clipBoardAnalysis } from './clipBoardAnalysis'

vi.mock('@/api/productDetails')
vi.mock('@/platform/clipboard')
vi.mock('@/platform/waits')
vi.mock('@/platform/pageAbove', () => ({ openAbove: (url: string) => uni.navigateTo({ url }) }))
vi.mock('@/utils/sleep')

/**
 * The tested module registers its listener once, on import. Taking it from the mock lets the cases
 * play a copy made inside the client.
 */
const copyInClient = vi.mocked(onCopy).mock.lastCall![0]
const link = 'https://mercari.example/item/m12345678901'
let calls: ReturnType<typeof watchNavigation>

beforeEach(() => {
  restart()
  calls = watchNavigation()
  safeSetStorageSync('Zorvik_appPlatform', 'android_cn')
  // Without this mark a run would only set it and stop before reading.
  safeSetStorageSync('canUseClipBoardAnalysis', 1)
  useApp().UPDATE_LOGIN('token')
  vi.mocked(readClipboard).mockReset().mockResolvedValue(link)
  vi.mocked(getExternalProductDetailV3).mockReset().mockResolvedValue({ productInfo: { storeName: '手办', price: 100 } })
})

it.each<[string, () => void]>([
  ['at the first start', () => uni.removeStorageSync('canUseClipBoardAnalysis')],
  ['for guests', () => useApp().UPDATE_LOGIN('')],
  ['when the user forbids it', () => useSetting().disClipBoardRead = true],
  ['where goods are asked for by their links', () => calls = watchNavigation('subPackages/pages/purchasingAgent/index')],
])('leaves the clipboard alone %s', async (_, prepare) => {
  prepare()
  await clipBoardAnalysis()
  expect(readClipboard).not.toHaveBeenCalled()
})

it('offers a link again only when something else was copied since, and no link that was copied here', async () => {
  const offers = async (text: string) => {
    vi.mocked(readClipboard).mockResolvedValue(text)
    await clipBoardAnalysis()
    // `splice(0)` empties the record while counting, so each offer counts its own calls only.
    return calls.splice(0).length
  }
  // The password clears the remembered link, which is why the same link is offered again at the
  // fourth step.
  expect([await offers(link), await offers(link), await offers('password'), await offers(link)]).toEqual([1, 0, 0, 1])
  copyInClient('m10000000000')
  expect(await offers('m10000000000')).toBe(0)
})

it('keeps nothing that is no goods link', async () => {
  vi.mocked(readClipboard).mockResolvedValue('password')
  await clipBoardAnalysis()
  copyInClient('another password')
  expect(getStorageSync('lastSetClipBoardData')).toBe('')
})

it('says so when the product can not be bought', async () => {
  vi.mocked(getExternalProductDetailV3).mockResolvedValue({ productInfo: {}, showDisableBuy: true })
  await clipBoardAnalysis()
  expect(calls).toEqual([['showToast', expect.objectContaining({ title: '抱歉，该商品暂不支持购买！' })]])
})

it('drops a slow answer once another link was copied', async () => {
  vi.mocked(getExternalProductDetailV3).mockImplementation(async () => {
    // The copy falls in the middle of the request, so the remembered text no longer equals the
    // link when the answer arrives.
    copyInClient('m10000000000')
    return { productInfo: {} }
  })
  await clipBoardAnalysis()
  expect(calls).toEqual([])
})
