/*
 * Pins down which part of the query wins, including a bare `100%`, which can't be decoded, and an
 * empty query.
 */
import { expect, it } from 'vitest'
import { sourceLabel } from './source'

it.each([
  [{ from: 'payResult', sourcePage: '浮标' }, '支付结果'],
  [{ from: 'payResult', sourcePage: encodeURIComponent('个人中心') }, '个人中心'],
  [{ from: 'elsewhere', sourcePage: '浮标' }, '首页浮标'],
  [{ sourcePage: '100%' }, '100%'],
  [{}, '订阅中心'],
])('%j came from %s', (query, label) => {
  expect(sourceLabel(query)).toBe(label)
})
