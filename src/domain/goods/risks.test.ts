/*
 * Checks which risk headings a product brings up and in which order, its own before the general
 * ones, and how "$" marks in a prompt become bold quotes.
 */
import { describe, expect, it } from 'vitest'
import { generalRisks, productRisks } from './risks'
import { goodsOn } from './testing'

/**
 * Gives the last part of the key as its text: 'goods_detail.safeguardNoTitle' reads
 * 'safeguardNoTitle'.
 */
const textOf = (key: string) => key.split('.')[1]

describe('the risks of a purchase', () => {
  it.each<[string, object, string]>([
    ['mercari', {}, 'afterSalesRisk otherRisk'],
    ['mercari', { shippingMethod: '宅急便', shippingMethodHasEnsure: 1 }, 'afterSalesRisk otherRisk'],
    ['mercari', { shippingMethod: '普通郵便', dangerPromptObjList: [{ cateName: '电池', prompt: null }] }, '电池 safeguardNoTitle afterSalesRisk otherRisk'],
    ['bunjang', {}, 'bunjangRisk afterSalesRisk otherRisk'],
  ])('on %s with %j', (site, record, headings) => {
    const goods = goodsOn(site, record)
    expect([...productRisks(goods, textOf), ...generalRisks(goods, textOf)].map(({ heading }) => heading).join(' ')).toBe(headings)
  })

  it('stress each pair of "$", and leave a single one', () => {
    // Of the five "$", the first four form two pairs; the fifth finds no partner and stays as
    // typed.
    const [{ html }] = productRisks(goodsOn('mercari', { dangerPromptObjList: [{ cateName: '', prompt: '$二手$或$液体$，限5$' }] }), textOf)
    // The inline style is cut out, so the colour may change freely.
    expect(html.replace(/ style="[^"]*"/g, '')).toBe('<b>“二手”</b>或<b>“液体”</b>，限5$')
  })
})
