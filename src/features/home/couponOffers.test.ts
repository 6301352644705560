/*
 * Drives the coupon strip through loading and claiming with the claim request mocked. Toast titles
 * are collected in a list, so the tests can check what the user is told as well as what the strip
 * holds.
 */
import type { CouponRecord } from '@/domain/coupons/coupon'
import { beforeEach, expect, it, vi } from 'vitest'
import { setCouponReceive } from '@/api/coupons'
import { RequestError } from '@/request/error'
import { restart } from '../../../tests/stores'
import { useCouponOffers } from './couponOffers'

vi.mock('@/api/coupons')
// No page runs here that these lifecycle hooks could attach to.
vi.mock('@dcloudio/uni-app', () => ({ onHide: () => {}, onUnload: () => {} }))

const [first, second]: CouponRecord[] = [1, 2].map(id => ({ id, name: '', deductionType: 2 }))
const told: string[] = []

beforeEach(() => {
  restart()
  told.length = 0
  vi.mocked(setCouponReceive).mockReset()
  vi.stubGlobal('getCurrentPages', () => [])
  Object.assign(uni, { showLoading: () => {}, hideLoading: () => {}, showToast: ({ title }: { title: string }) => told.push(title) })
})

it('a double tap claims once, a failed claim can be tried again, and the service tells what is left to claim', async () => {
  // The loader reads this variable at each call, so a new value changes what the next load gets.
  let offered = [first, second]
  const { coupons, load, claim } = useCouponOffers(async () => offered)
  await load()

  vi.mocked(setCouponReceive).mockRejectedValueOnce(new RequestError('refused', '系统繁忙'))
  await claim(first)

  // Some coupons can be claimed several times.
  vi.mocked(setCouponReceive).mockResolvedValue(true)
  // The first call sets its flag before it waits for anything, so the second returns at once,
  // without a request or a toast. With the refused claim and the one below, that makes three
  // requests.
  await Promise.all([claim(first), claim(first)])
  offered = [second]
  await claim(first)
  expect(told).toEqual(['系统繁忙', '领取成功', '领取成功'])
  expect(setCouponReceive).toHaveBeenCalledTimes(3)
  // A claim doesn't wait for the load that it starts afterwards, so the new list may arrive later.
  await vi.waitFor(() => expect(coupons.value).toEqual([second]))
})

it('a failure keeps the coupons that were there, and is told where there are none', async () => {
  const ask = vi.fn<() => Promise<CouponRecord[]>>().mockRejectedValueOnce(new Error('no network')).mockResolvedValueOnce([first]).mockRejectedValueOnce(new Error('no network'))
  const { coupons, state, load } = useCouponOffers(ask)
  await expect(load()).rejects.toThrow()
  expect(state.value).toBe('failed')
  await load()
  // Only a load that fails while the state is "loading" turns it to "failed". Here it was "ready",
  // so the state and the coupon both stay.
  await expect(load()).rejects.toThrow()
  expect([state.value, coupons.value]).toEqual(['ready', [first]])
})
