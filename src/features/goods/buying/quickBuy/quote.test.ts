/*
 * Runs withPrice and withPhoto against mocked pre-order calls, to pin down which deductions are
 * sent and kept for a given pre-order, and which former values hold when an answer leaves them
 * out.
 */
import type { Quote } from './quote'
import { expect, it, vi } from 'vitest'
import { postOrderComputed, setPreOrderPhotoMsg } from '@/api/preOrders'
import { withPhoto, withPrice } from './quote'

vi.mock('@/api/preOrders')

/**
 * Coupon 7 is the only one that can be used here, and a split order is supported, so a fallback to
 * the quote shows as true.
 */
const quoteOf = (info: object, coupon: object = {}) => ({ info, coupons: { useList: [{ id: 7, ...coupon }] }, supportPartialSplit: true }) as unknown as Quote

it.each([
  [{ isActive: false }, {}, { couponId: 7, useIntegral: true }],
  [{ isActive: false }, { payType: 'yue' }, { couponId: 7, useIntegral: true }],
  [{ isActive: true }, {}, { couponId: 0, useIntegral: false }],
  [{ isActive: true, photoSampleServiceTotalPrice: 300 }, {}, { couponId: 0, useIntegral: true }],
])('of %j with the coupon %j, %j are deducted, and without a new amount the former holds', async (info, coupon, deducted) => {
  vi.mocked(postOrderComputed).mockResolvedValue({ payFee: null } as never)
  expect(await withPrice(quoteOf({ ...info, payFee: 500 }, coupon), { couponId: 7, useIntegral: true })).toMatchObject({ ...deducted, info: { payFee: 500 } })
  expect(postOrderComputed).toHaveBeenLastCalledWith(expect.objectContaining(deducted))
})

// The fallback replaces undefined but not false: an explicit false must win over the true of the
// quote.
it.each([[undefined, true], [false, false]])('when the answer to a photo service says %s of a split order, the quote says %s', async (answered, known) => {
  vi.mocked(setPreOrderPhotoMsg).mockResolvedValue({ orderInfoVo: {} as Quote['info'], supportPartialSplit: answered })
  expect(await withPhoto(quoteOf({}), { photoSamplesServiceType: 3, isUnpack: null, mark: '' })).toMatchObject({ supportPartialSplit: known })
})
