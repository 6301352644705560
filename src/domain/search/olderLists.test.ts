/*
 * Checks how the two older goods lists read a search text as a product, how ticked categories are
 * reduced before use, and where a search lands in a lettered index. The two tables pass a site and
 * a text to one reader each and compare the product, or undefined where the text names none. The
 * category and index tests build small inputs by hand, so the expected ids and row numbers follow
 * from the data beside them.
 */
import type { SiteCode } from '../sites/site'
import { expect, it } from 'vitest'
import { categoryTree, findByLinkedId } from '../sites/category'
import { CATEGORY_RULES, confirmedCategories, entryAt, findIndexRow, goodsInSiteList, goodsInTemplateList, indexRows } from './olderLists'

const whole = (id: string) => ({ id, needsLogin: true })

it.each([
  ['mercari', 'm12345678', { id: 'm12345678' }],
  ['mercari', 'https://mercari.example/item/m123456789?ref=x', { id: 'm123456789' }],
  ['mercari', 'https://item.mercari.example/jp/m123456789/', { id: 'm123456789' }],
  ['mercari', 'a'.repeat(21), { id: 'a'.repeat(21) }],
  ['mercari', 'a'.repeat(19), undefined],
  ['BUNJANG', 'https://m.bunjang.example/products/123456789?q=1', { id: '123456789', replacesPage: true }],
  ['BUNJANG', '1234567890', undefined],
  ['RAKUMA', 'a'.repeat(32), undefined],
  ['RAKUMA', 'm12345678', undefined],
  ['PAYPAY', 'z1234567', whole('z1234567')],
  ['YAHOO-AUCTIONS', '1234567', whole('1234567')],
  ['SURUGA', 'https://www.surugaya.example/product/detail/1', whole('https://www.surugaya.example/product/detail/1')],
  ['SURUGA', '123456789', undefined],
  ['HARDOFF', 'https://hardoff.example/1', undefined],
])('the list of %s reads %s', (site, text, goods) => {
  // Only the listed fields are compared, because a Mercari id also comes back with replacesPage
  // set to false.
  expect(goodsInSiteList(site, text)).toEqual(goods && expect.objectContaining(goods))
})

// An Amazon link has to be understood by its own reader, so a foreign host gives undefined there,
// while HARDOFF takes the same kind of link whole.
it.each([
  ['AMAZON', encodeURIComponent('https://amazon.example/dp/B0ABCDEFGH?smid=S1&x=1'), { id: 'B0ABCDEFGH?m=S1' }],
  ['AMAZON', 'https://amazon.example/dp/B0ABCDEFGH', whole('B0ABCDEFGH')],
  ['AMAZON', 'https://amazon.example/s?m=S1', whole('https://amazon.example/s?m=S1')],
  ['AMAZON', 'https://elsewhere.example/dp/B0ABCDEFGH', undefined],
  ['HARDOFF', 'https://elsewhere.example/1', whole('https://elsewhere.example/1')],
  ['HARDOFF', '5000001', whole('5000001')],
  ['HARDOFF', 'B0ABCDEFGH', undefined],
])('the template list of %s reads %s', (site, text, goods) => {
  expect(goodsInTemplateList(site, text, '^5\\d{6}$')).toEqual(goods)
})

it('takes all children of a category for that category on Mercari only', () => {
  // Each pair is an id and its parent: 3 and 4 lie under 2, which lies under 1. Linked ids are ten
  // times the id, so a mix-up of the two would show.
  const tree = categoryTree([[1, 0], [2, 1], [3, 2], [4, 2]].map(([i, p]) => ({ i, p, l: i * 10, n: `品类${i}` })))
  const confirmed = (site: SiteCode, ...ticked: string[]) =>
    confirmedCategories(ticked.map(id => entryAt(findByLinkedId(tree, id))), tree, CATEGORY_RULES[site]!).map(({ linkedId }) => linkedId)
  // Both ticked entries have the parents 1 and 2, and together they are all the children of 2, so
  // its linked id 20 replaces them whatever the order of ticking.
  expect(confirmed('MERCARI', '40', '30')).toEqual([20])
  expect(confirmed('MERCARI', '40')).toEqual([40])
  expect(confirmed('BUNJANG', '40', '30')).toEqual([40, 30])
  expect(confirmed('MERCARI')).toEqual([])
})

it('finds a row of an index by its Latin name before any other', () => {
  const rows = indexRows({ A: [{ id: 1, name: 'Neo' }], N: [{ id: 2, name: 'ネオピクス', subname: 'Neopix' }] })
  // The rows are heading A, Neo, heading N, ネオピクス. "NEO" gives 3 and not 1, since subnames are
  // searched through all rows before names and headings.
  expect(['NEO', 'ピクス', 'a', 'xyz'].map(text => findIndexRow(rows, text))).toEqual([3, 3, 0, -1])
})
