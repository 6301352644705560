/*
 * Compares partial records with an empty one and checks which single notice the field groups lead
 * to, if any.
 */
import { expect, it } from 'vitest'
import { detectChanges } from '../loader/compare'
import { noticeOf } from '../loader/notice'
import { fieldGroups } from './fieldGroups'

// An empty `productValue` adds no change, but stock 0 does, and price with stock gives the general
// notice.
it.each<[object, string | undefined]>([
  [{ productInfo: { price: 1 } }, 'price 3000'],
  [{ productInfo: { price: 1 }, productValue: {} }, 'price 3000'],
  [{ productInfo: { price: 1, stock: 0 }, productValue: {} }, 'info 3000'],
  [{ productInfo: { name: '新' } }, 'storeName 2000'],
  [{ productInfo: { name: '新', content: '新' } }, 'info 3000'],
  [{ seller: null, relatedList: [] }, 'seller 2000'],
  [{ shippingPayer: 'buyer', shippingDuration: '3日' }, 'shipping 3000'],
  [{ shippingPayer: 'buyer', seller: {} }, 'info 3000'],
  [{ saleStatus: '0' }, 'info 3000'],
  [{ activityAllH5: [] }, 'info 3000'],
  [{ isCollect: true, conditionId: 2 }, undefined],
])('a refresh that brings %j tells of %s', (fresh, expected) => {
  const notice = noticeOf(detectChanges({}, fresh, fieldGroups))
  // Keeps what stands between the text's last dot and "Changed"; silent groups give no notice, so
  // undefined passes through.
  expect(notice && `${notice.text.replace(/^.*\.|Changed$/g, '')} ${notice.duration}`).toBe(expected)
})
