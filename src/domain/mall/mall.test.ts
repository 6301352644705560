/*
 * Checks the pure rules behind the mall's pages: prices, banner links, header, card flips,
 * category tabs, visitor goods and scroll offsets. Each block feeds plain values to the functions
 * and compares their results, so no page or network is needed.
 */
import { describe, expect, it } from 'vitest'
import { categoryTree } from '../sites/category'
import { formatPrice, headerLook, mallLink } from './banners'
import { matchCategory, thirdLevelOf, topCategories } from './categories'
import { faceAt, flipProgress, flipTo } from './flip'
import { offsetAfterSwitch } from './scrolling'
import { visitorGoodsOf } from './visitorGoods'

describe('banners', () => {
  // Commas of either width and spaces are stripped first. Math.round takes halves upward, so
  // -1234.5 becomes -1,234, and a missing price counts as 0.
  it.each([['1，234.6', '1,235'], ['2,5 00', '2,500'], [-1234.5, '-1,234'], ['abc', '0'], [undefined, '0']])('writes the price %s as %s', (price, text) => {
    expect(formatPrice(price)).toBe(text)
  })

  it.each([['  ', 1, undefined], ['/a', 1, 'embed'], ['/a', 3, 'external'], ['/a', 7, 'platform']])('opens "%s" of type %i as %s', (url, type, kind) => {
    expect(mallLink(url, type)?.jumpType).toBe(kind)
  })

  // 60 of 120 pixels give 0.5. White letters last up to and including 100, a limit apart from that
  // of the opacity.
  it.each([[-20, 0, true], [60, 0.5, true], [100, 0.83, true], [101, 0.84, false], [300, 1, false]])('dresses the header at %i', (top, opacity, isWhite) => {
    expect(headerLook(top, { imageUrl: '', navBgColor: 1 })).toEqual({ opacity, isWhite })
  })
})

describe('flip', () => {
  it.each([
    ['from rest', { from: 0, to: 0 }, 1, { from: 0, to: 1, duration: 350 }],
    ['on to a third banner', { from: 0, to: 1 }, 2, { from: 1, to: 2, duration: 200 }],
    ['back again', { from: 0, to: 1 }, 0, { from: 1, to: 0, duration: 200 }],
    ['to its own target', { from: 0, to: 1 }, 1, undefined],
  ])('%s', (_, flip, index, next) => {
    // The duration given here doesn't matter: flipTo tells rest from movement by whether `from`
    // equals `to`.
    expect(flipTo({ ...flip, duration: 350 }, index)).toEqual(next)
  })

  it('eases out, and changes its content edge-on', () => {
    // After 50 of 200 ms the result is 1 - 0.75³ = 0.578125; time beyond the duration stays at 1.
    expect([50, 100, 150, 999].map(elapsed => flipProgress(elapsed, 200))).toEqual([0.578125, 0.875, 0.984375, 1])
    expect([0.25, 0.5, 0.75].map(faceAt)).toEqual([
      { scale: 0.5, degrees: 7.5, opacity: 1, showsBack: false },
      { scale: 0, degrees: 15, opacity: 0, showsBack: true },
      { scale: 0.5, degrees: -7.5, opacity: 1, showsBack: true },
    ])
  })
})

describe('categories', () => {
  // Pairs of id and parent, 0 being no parent. 11 has no children, so 1 lacks a third level; 2221
  // is on a fourth.
  const parents = [[1, 0], [11, 1], [2, 0], [21, 2], [22, 2], [221, 22], [222, 22], [2221, 222]]
  const tree = categoryTree(parents.map(([i, p]) => ({ i, p, l: i, n: String(i) })))

  it('leaves out what has no third level', () => {
    expect(topCategories(tree).map(top => [top.id, thirdLevelOf(top).map(({ id }) => id)])).toEqual([[2, [221, 222]]])
  })

  // A deeper id opens its third-level ancestor, 2221 giving 222; without a third level, or for
  // "all", the top's own id is the tab.
  it.each([['222', false, 222], [222, true, 2], [22, false, 2], [2, false, 2], [2221, false, 222], [9, false, undefined]])('opens %s (all: %s) on tab %s', (id, isAll, tabId) => {
    expect(matchCategory(tree, id, isAll)?.tabId).toBe(tabId)
  })
})

describe('goods for visitors', () => {
  // 12,345 yen × 0.0432 = 533.304, shown as 533.3. In the last row `storeInfo` is text, so the
  // answer itself is the record and that text names the seller.
  it.each([
    [{ productInfo: { price: 12_345, sliderImage: '["a","b"]' } }, { id: 'asked', yuan: '533.3', rate: 0.0432, pictures: ['a', 'b'] }],
    [{ storeInfo: { id: 7, convertPrice: 12.5, sliderImage: 'a.png' }, productInfo: { id: 8 } }, { id: '7', yuan: 12.5, pictures: ['a.png'] }],
    [{ storeInfo: '小店', sliderImage: [], image: 'c', content: '&lt;b&gt;新&lt;/b&gt;' }, { seller: '小店', pictures: ['c'], details: '<b>新</b>', yuan: '0' }],
  ])('reads %j', (answer, goods) => {
    expect(visitorGoodsOf(answer, 'asked')).toMatchObject(goods)
  })

  // With the tabs at 500, a page above them stays put, whichever tab is chosen.
  it.each([['seller', 900, 0, 500], ['seller', 300, 0, undefined], ['details', 500, 900, 900], ['details', 300, 200, undefined]] as const)(
    'goes on %s from %i, having left the details at %i, to %s',
    (tab, scrollTop, leftAt, offset) => expect(offsetAfterSwitch(tab, { scrollTop, leftAt, mark: 500 })).toBe(offset),
  )
})
