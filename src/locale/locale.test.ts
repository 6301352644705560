/*
 * Reads texts through $t and $groupT: a written one, one that is its own key, an unknown key,
 * placeholders with and without a value, and a copied table that is changed.
 */
import { expect, it } from 'vitest'
import { $groupT, $t } from '.'

it.each([
  [$t('common.tips'), '提示'],
  [$t('auction.bidFailed'), 'auction.bidFailed'],
  [$t('gone.key' as 'common.tips'), 'gone.key'],
  [$t('search.shopTotal'), '共 {count} 个店铺'],
  [$t('search.shopTotal', { count: 0, name: 'x' }), '共 0 个店铺'],
  [$t('image_search.status', { count: 1 }), $groupT('image_search').status],
])('a text reads %j', (text, expected) => expect(text).toBe(expected))

it('a table of texts is its taker\'s own', () => {
  const own = $groupT('common')
  // Both namespaces have inputPhone, so this overwrites it, but in the copy alone.
  Object.assign(own, $groupT('user_phone'))
  expect(own.inputPhone).toBe('填写手机号码')
  expect($t('common.inputPhone')).toBe('请输入手机号码')
})
