/*
 * Checks the address that `goDetail` builds for products of several sites, and that guests are
 * sent to the login instead. `goDetail` acts on the first call and drops others for 300 ms, so the
 * tests run on fake timers and move the clock between taps.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { toLogin } from '@/request/login'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { watchNavigation } from '../../../tests/navigation'
import { restart } from '../../../tests/stores'
import { goDetail } from './goDetail'

vi.mock('@/request/login')

const page = '/subPackages/pagesOther/goods_details/index'

beforeEach(() => {
  restart()
  vi.useFakeTimers()
  useApp().setRawSiteData([{ value: 'mercari' }, { value: 'RAKUMA' }, { value: 'lashinbang' }])
  return () => vi.useRealTimers()
})

it('products open with the way that led to them', async () => {
  useApp().UPDATE_LOGIN('abc')
  // The page in front came with a `gsChain`. The first product, opened without an entry, passes it
  // on, while `searchEntry` and `homeEntry` put their own in its place.
  const calls = watchNavigation('subPackages/pagesB/zone', { gsChain: 'home_mercari' })
  const open = async (...args: Parameters<typeof goDetail>) => {
    goDetail(...args)
    // A second tap that comes too soon.
    goDetail(...args)
    // Ends the pause for the next product, and lets the promise settle that a mercari product
    // awaits before it navigates.
    await vi.advanceTimersByTimeAsync(300)
  }
  await open({ originSite: 'mercari', externalId: 'm1', image: '/a b.jpg' }, { fromChain: 'list' })
  await open({ originSite: 'RAKUMA', externalId: 'r1' }, { searchEntry: 'keyword' })
  await open({ originSite: 'lashinbang', externalId: 'l1' }, { homeEntry: 'recommend' })
  expect(calls).toEqual([
    ['navigateTo', `${page}?id=m1&img=%2Fa%20b.jpg&siteValue=mercari&fromChain=list&gsChain=home_mercari`],
    ['navigateTo', `${page}?id=r1&siteValue=RAKUMA&gsChain=search_keyword`],
    ['navigateTo', `${page}?id=l1&siteValue=lashinbang&gsChain=home_recommend`],
  ])
})

it('guests log in first, unless they may look around', async () => {
  const calls = watchNavigation()
  goDetail({ originSite: 'RAKUMA', externalId: 'r1' })
  expect(toLogin).toHaveBeenCalledOnce()
  expect(calls).toEqual([])
  // Without this wait the next call would be dropped as a second tap, and nothing would open.
  await vi.advanceTimersByTimeAsync(300)
  useSetting().setData({ noAuth: true })
  goDetail({ originSite: 'RAKUMA', externalId: 'r1' })
  expect(calls).toHaveLength(1)
})
