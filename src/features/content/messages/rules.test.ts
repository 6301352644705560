/*
 * Checks where a tapped message leads, which order messages ignore a tap and which messages show
 * an arrow. `told` boils a jump down to one text: an address with its query and site, a ticket's
 * address, the word 'parcels' or undefined. The rows can thus compare the different kinds of jump
 * in the same way.
 */
import type { Message } from '@/api/notices'
import { expect, it } from 'vitest'
import { addQuery } from '@/utils/address'
import { isClickableMessage, isInert, jumpOf } from './rules'

/**
 * The site is written 'SANRIO' in a row below, which still finds this entry.
 */
const sites = [{ value: 'mercari' }, { value: 'Sanrio', isTempSite: true }]
const details = '/subPackages/pagesOther/order_details/index'

function told(fields: object, list: number) {
  // `msgType` follows the list unless a row sets its own, as the one does that stands on list 2
  // with `msgType` 1.
  const jump = jumpOf({ msgType: list, ...fields } as Message, list, sites)
  if (jump?.to !== 'page')
    return jump?.to === 'ticket' ? jump.url : jump?.to
  return [decodeURI(addQuery(jump.path, jump.data)), jump.site].filter(Boolean).join(' at ')
}

// Texts and numbers part ways here: '12' finds its order tab, but '14' misses the parcels and,
// without an order id, leads nowhere. '15' with an order id ends at the order details instead of
// the returns.
it.each([
  [4, { jumpType: 6, externalUrl: 'https://tickets.example/1' }, 'https://tickets.example/1'],
  [1, { jumpType: 6, orderId: 'A' }, '/subPackages/pages/purchasingAgent/order_center/index?type=2'],
  [1, { jumpType: 10 }, '/pages/users/order_list/index?status=6&sub_status=3'],
  [1, { jumpType: '12' }, '/pages/users/order_list/index?status=6&sub_status=11'],
  [1, { jumpType: 13 }, '/pages/users/order_list/index?status=2'],
  [1, { jumpType: 14 }, 'parcels'],
  [1, { jumpType: '14' }, undefined],
  [1, { jumpType: 15 }, '/pages/users/user_return_list/index'],
  [1, { jumpType: 4 }, undefined],
  [1, { jumpType: 4, orderId: 'A', orderStatus: 3 }, '/subPackages/pages/auction/index?statusId=3'],
  [1, { jumpType: 1, orderId: 'A', orderStatus: 2 }, `${details}?order_id=A&status=已退款&tab_status=1`],
  [1, { jumpType: '15', orderId: 'A', orderStatus: 5 }, `${details}?order_id=A&tab_status=null`],
  [2, { msgType: 1, jumpType: 13 }, '/pages/users/order_list/index?status=2'],
  [2, { jumpType: 1, orderId: 'A', originSite: 'mercari' }, `${details}?order_id=A&tab_status=1`],
  [2, { jumpType: 2, externalProductId: '7', originSite: 'SANRIO' }, '/subPackages/pagesOther/goods_details/template?id=7 at SANRIO'],
  [2, { jumpType: 2, externalProductId: '7', originSite: 'unknown' }, '/subPackages/pagesOther/goods_details/index?id=7 at unknown'],
  [2, { jumpType: 3, sellerId: '9', originSite: 'mercari' }, '/pages/users/sellerInfo/index?id=9 at mercari'],
  [2, { jumpType: 4 }, '/pages/users/user_coupon/index'],
  [2, { jumpType: 7 }, '/pages/users/user_subscribe_setting/index'],
  [2, { jumpType: 5, originSite: 'mercari' }, undefined],
])('on list %i, %j leads to %s', (list, fields, target) => {
  expect(told(fields, list)).toBe(target)
})

it('a note to a seller is inert only among the order messages', () => {
  expect([1, 2].map(list => isInert({ orderId: 'message12' } as Message, list))).toEqual([true, false])
})

// A `jumpType` of 0 counts as set and gets an arrow; a missing one doesn't.
it.each([
  [{}, false],
  [{ jumpType: 0 }, true],
  [{ jumpType: 2, serviceType: 2 }, true],
  [{ jumpType: 2, serviceType: 3 }, false],
  [{ jumpType: 5, serviceType: 1 }, false],
])('%j has an arrow: %s', (fields, hasArrow) => {
  expect(isClickableMessage(fields as Message)).toBe(hasArrow)
})
