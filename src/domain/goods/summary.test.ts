import { describe, expect, it } from 'vitest'
import { selectSku } from './selection'
import { periodText, promotionOf, updatedTime } from './summary'
import { goodsOn } from './testing'

const textOf = (key: string) => `<${key.split('.')[1]}>`

describe('what the summary says of times', () => {
  // A negative age counts as zero. Only the largest unit is told, rounded down: 7199 s is 1 h 59
  // min 59 s and reads as one hour.
  it.each([[-90, ''], [59, ''], [60, '1<minutes>'], [7199, '1<hours>'], [86_400 * 40, '40<day>']])('an offer changed %d s ago', (age, text) => {
    // The record holds seconds but the clock passed in is in milliseconds, hence the factor of
    // 1000.
    expect(updatedTime(goodsOn('mercari', { updated: 1e9 }), (1e9 + age) * 1000, textOf)).toBe(text && `${text}<front><ProductRenewal>`)
  })

  it.each<[string, object, string]>([
    ['mercari', { timeSaleDetails: { startTime: '2026-01-02', endTime: '2026-01-09' } }, '<limitDiscountTime>2026.01.02~2026.01.09'],
    ['mercari', { timeSaleDetails: { startTime: '2026-01-02' } }, ''],
    ['SELFSTORE', { productInfo: { salesType: 1, saleTime: '2026-01-02 10:00:00,2026-01-09 18:30:00' } }, '<saleTime>2026-01-02 10:00 ~ 2026-01-09 18:30'],
    ['SELFSTORE', { productInfo: { salesType: 3, saleTime: '2026-01-02 10:00:00,2026-01-09 18:30:00' } }, ''],
  ])('the period on %s with %j', (site, record, text) => expect(periodText(goodsOn(site, record), textOf)).toBe(text))

  it.each([
    [{ activeStatus: 0 }, undefined, undefined],
    [{ activeStatus: 1, useStock: true }, '10:00 <start>', '<notStartedRemaining>6<piece>'],
    [{ activeStatus: 2, useStock: true }, '18:00 <end>', '<alreadyRobbed> 40%， <remaining>6<piece>'],
    [{ activeStatus: 2 }, '18:00 <end>', undefined],
  ])('the promotion %j', (terms, time, stock) => {
    const goods = goodsOn('SELFSTORE')
    // The terms are spread last so that each case overrides the defaults before it.
    const promotion = promotionOf(goods, { ...selectSku(goods, []), startTime: '10:00', endTime: '18:00', salesPer: 40, inActiveStock: 6, ...terms }, textOf)
    expect([promotion?.time, promotion?.stock?.text]).toEqual([time, stock])
  })
})
