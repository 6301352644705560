/*
 * Checks how claimedOf reads a bare number, null and objects.
 */
import { expect, it } from 'vitest'
import { claimedOf } from './coupon'

// A successNum of 0 beats the list's length of 2; an empty failList still hides failIds.
it.each([
  [3, { claimed: 3, failed: [] }],
  [null, { claimed: undefined, failed: [] }],
  [{ successNum: 0, successList: [1, 2], failIds: [7, null, ''] }, { claimed: 0, failed: ['7'] }],
  [{ successList: [1, 2] }, { claimed: 2, failed: [] }],
  [{ failList: [], failIds: [5] }, { claimed: undefined, failed: [] }],
])('claiming many coupons is told in many ways: %j', (answer, told) => expect(claimedOf(answer)).toEqual(told))
