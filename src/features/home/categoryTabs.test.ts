/*
 * Checks the calculations behind the row of categories with plain data, without a store or a page:
 * which tabs there are, which pictures to fetch ahead, how far the row scrolls, and where the line
 * stands during a drag.
 */
import { describe, expect, it } from 'vitest'
import { defaultBgConfig } from '@/domain/home/home'
import { listTabs, nextBackgrounds, previewSwitch, scrollToCentre } from './categoryTabs'

/**
 * The gaps and widths differ, so a mistake in either left or width shows in the results.
 */
const tabs = [{ left: 10, width: 40 }, { left: 70, width: 60 }, { left: 150, width: 20 }]

describe('the row of categories', () => {
  it('begins with the home page, which looks like its first banner where that one says how', () => {
    const toys = { categoryId: 7, categoryName: '手办' }
    // The empty navFontColor leaves the default in place, and bgColor is not among the fields
    // taken from a banner.
    const [home, ...others] = listTabs([toys], { bgImage: '/sale.png', bgColor: '#000', navStyle: 'light', navFontColor: '' })
    expect(home).toEqual({
      categoryId: 'index',
      categoryName: '首页',
      backgroundConfig: { ...defaultBgConfig, bgImage: '/sale.png', navStyle: 'light' },
    })
    expect(others).toEqual([toys])
    expect(listTabs([])[0].backgroundConfig).toEqual(defaultBgConfig)
  })

  it.each([
    ['the next banner and tab', 0, 1, ['/c.png', '/toys.png']],
    ['the first banner after the last', 0, 2, ['/a.png', '/toys.png']],
    ['the tabs on both sides', 2, 2, ['/toys.png', '/games.png']],
    ['no further tab after the last', 3, 2, []],
  ])('fetches the background of %s ahead', (_, active, bannerIndex, pictures) => {
    // The home page takes index 0, so the three categories stand at 1 to 3. The empty picture at 2
    // is skipped, which is why the last tab has nothing to fetch.
    const tabs = listTabs([['手办', '/toys.png'], ['书', ''], ['游戏', '/games.png']].map(([categoryName, bgImage], categoryId) => ({ categoryId, categoryName, backgroundConfig: { bgImage } })))
    expect(nextBackgrounds(tabs, active, [{ bgImage: '/a.png' }, {}, { bgImage: '/c.png' }], bannerIndex)).toEqual(pictures)
  })

  // The first tab's middle is at 30, and 30 - 100 would be negative, so it becomes 0. For the
  // other, 301 + 25 - 100 = 226.
  it.each([
    ['near the start stays', tabs[0], 0],
    ['further on comes to the middle', { left: 301, width: 50 }, 226],
  ])('a tab %s', (_, tab, scrolled) => expect(scrollToCentre(tab, 200)).toBe(scrolled))

  // With the default threshold of 120, -60 is half the way: left 70 + 80 * 0.5 = 110, width 60 -
  // 40 * 0.5 = 40. With a threshold of 60, 30 pixels are already half.
  it.each([
    ['half way to the next tab', 1, -60, undefined, 1, 0.5, { left: 110, width: 40 }],
    ['no further than the next tab', 1, -200, undefined, 1, 1, tabs[2]],
    ['a quarter of the way back', 1, 30, undefined, -1, 0.25, { left: 55, width: 55 }],
    ['as far as the page wants it', 1, 30, 60, -1, 0.5, { left: 40, width: 50 }],
    ['nowhere from the first tab back', 0, 80, undefined, 0, 0, tabs[0]],
    ['nowhere from the last tab on', 2, -80, undefined, 0, 0, tabs[2]],
  ])('a dragged page moves the line %s', (_, active, offset, threshold, direction, ratio, line) =>
    expect(previewSwitch(tabs, active, offset, threshold)).toEqual({ direction, ratio, line }))
})
