/*
 * Checks the freight rules on typed weights, on Japanese lines turned into quotes, and on the
 * destination chosen at first.
 */
import { expect, it } from 'vitest'
import { $t } from '@/locale'
import { defaultIndex, japanQuotes, weightProblem } from './fees'

it.each([
  ['1.5', undefined],
  ['0', '请输入包裹重量'],
  ['  ', '请输入包裹重量'],
  ['1.', '请输入正确的重量'],
  ['1,5', '请输入正确的重量'],
  [' 15', '请输入正确的重量'],
])('a weight of "%s": %s', (typed, expected) => {
  const problem = weightProblem(typed)
  expect(problem && $t(problem)).toBe(expected)
})

// A fee of 0 falls back to 200, so 1800 becomes 2,000日元. VeluraPLUS is filtered out, hence the
// empty list. Fields a row leaves out, such as `transFee`, aren't compared.
it.each([
  ['日本邮政-海运', '日本邮政', '1800', 0, [{ title: '日本邮政', isBySea: true, serviceFee: '200日元', totalShow: '2,000日元' }]],
  ['台灣空運', 'Tamsek', 1200, 1000, [{ title: '台灣空運', isBySea: false, totalShow: '1,200新臺幣+1000日元' }]],
  ['特快', 'VeluraPLUS', 1200, 300, []],
])('the line %s of %s', (name, transWayName, transFee, serviceFee, expected) => {
  expect(japanQuotes([{ trans_way_id: 1, name, transWayName, transFee, serviceFee, total: 1 }])).toMatchObject(expected)
})

it('chooses the fifth destination where the mainland is missing', () => expect(defaultIndex(['日本', '韩国'])).toBe(4))
