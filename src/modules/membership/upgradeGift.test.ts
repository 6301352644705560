/*
 * Checks which gift or message upgradeGiftOf picks, and how couponGroups splits, counts and words
 * coupons.
 */
import type { GiftCoupon, LevelInfo } from '@/domain/membership/membership'
import { expect, it } from 'vitest'
import { couponGroups, upgradeGiftOf } from './upgradeGift'

// The rows follow the order of the checks: no list, an empty list, no upgrade gift, an upgrade
// gift without a number, and a usable one behind another type.
it.each([
  [undefined, '数据加载失败'],
  [[], '数据加载失败'],
  [[{ immunitiesType: 'month', giftNo: 'M' }], '未找到礼包'],
  [[{ immunitiesType: 'upgrade', giftNo: '' }], '参数错误'],
  [[{ immunitiesType: 'month', giftNo: 'M' }, { immunitiesType: 'upgrade', giftNo: 'U' }], { immunitiesType: 'upgrade', giftNo: 'U' }],
])('finds in the gifts %j: %j', (giftList, found) => {
  expect(upgradeGiftOf({ giftList } as LevelInfo)).toEqual(found)
})

it('counts the coupons like the first one apart from all others', () => {
  // A discount of 15 is the part taken off: 85 percent remains, which is shown as 8.5.
  const percent: GiftCoupon = { id: 1, name: '折扣券', deductionType: 1, discount: 15 }
  const amount: GiftCoupon = { id: 2, name: '满减券', deductionType: 2, money: 1200 }
  expect(couponGroups([percent, amount, percent])).toEqual([
    { name: '折扣券', value: '8.5', unit: 'common.fold', count: 2 },
    { name: '满减券', value: '1,200', unit: 'common.JPY', count: 1 },
  ])
  expect(couponGroups([])).toEqual([])
})
