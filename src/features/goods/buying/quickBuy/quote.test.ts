import type { Quote } from './quote'
import { expect, it, vi } from 'vitest'
import { postOrderComputed } from '@/api/preOrders'
import { withPrice } from './quote'

vi.mock('@/api/preOrders')

it.each([
  [false, -1, { couponId: 7, useIntegral: true }],
  [true, -1, { couponId: 0, useIntegral: false }],
  [true, 3, { couponId: 0, useIntegral: true }],
])('of a promotion (%s) with the photo service %i, %j are deducted', async (isActive, photoSamplesServiceType, deducted) => {
  const quote = { info: { isActive }, photo: { photoSamplesServiceType, isUnpack: null, mark: '' }, coupons: { useList: [{ id: 7 }] } } as unknown as Quote
  expect(await withPrice(quote, { couponId: 7, useIntegral: true })).toMatchObject(deducted)
  expect(postOrderComputed).toHaveBeenLastCalledWith(expect.objectContaining(deducted))
})
