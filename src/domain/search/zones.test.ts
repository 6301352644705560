import { expect, it } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { discountItemId, getArticleId } from './zones'

it.each([
  ['m12345678', 'm12345678'],
  ['m123456', undefined],
  ['m1234567890123456', undefined],
  ['a'.repeat(21), 'a'.repeat(21)],
  ['a'.repeat(19), undefined],
  ['a'.repeat(23), undefined],
  ['https://any.example/item/m987654321?from=/a/b', 'm987654321'],
  ['https://mercari.example/jp/items/m987654321/', 'm987654321'],
])('the keyword %s names the product %s', (keyword, id) => {
  expect(discountItemId(keyword)).toBe(id)
})

it.each([['2025/08/31 23:59', undefined], ['2025/09/14 23:59', 1132], ['2025/09/15 00:00', 1134], ['2026/01/01', 1136]])('the rules on %s are article %s', (time, id) => {
  expect(getArticleId(chinaTime(time))).toBe(id)
})
