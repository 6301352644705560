/*
 * Checks the pure helpers behind the tutorial pages: lengths and positions, visibility,
 * configuration content, links and picture lists. The cases sit mostly on boundaries and on
 * malformed input, so they record the fallbacks that the pages rely on.
 */
import { expect, it } from 'vitest'
import { colorsToCssVars, contentOf, hotspotLink, needTitleGap, pickConfigNodes, textLink, visibleOnly } from './costConfig'
import { readGuide, readLogistics } from './picturePages'
import { showsTitleBar } from './titleBar'
import { baseWidthRpx, centerScroll, pxToVw, tipsOpacity, toPercentPosition, toRpx } from './units'

// The threshold itself is converted, so 3px becomes 0.8vw while 2.9px stays. The sign is ignored
// in that comparison, and rpx is left alone because the pattern wants px right after the digits.
it('lets lengths grow with the screen, but not hairlines', () => {
  expect(pxToVw('14px 3px 37.5px -6px 375px 2.9px 1px 20rpx')).toBe('3.7333vw 0.8vw 10vw -1.6vw 100vw 2.9px 1px 20rpx')
})

it.each([[100, 100], ['100px', 200], ['100', 200], ['50rpx', 50], ['50%', 0], ['auto', 0], [undefined, 0], [Infinity, 0]])('reads %s as %s rpx', (length, rpx) => {
  expect(toRpx(length)).toBe(rpx)
})

// Half the screen is 375 rpx, and the ratio makes the height 187.5. So 30px, or 60 rpx, gives 16%
// from the left, and 20px, or 40 rpx, gives 21.3333% from the top. With ratio 0 there is no height
// to measure by, and vertical values stay as written.
it('places a hotspot by the size of its picture, once that is known', () => {
  const position = { left: '30px', top: '20px', width: '100rpx', height: '50rpx', zIndex: 2 }
  expect(toPercentPosition(position, baseWidthRpx('50%'), 0.5)).toEqual({ left: '16%', top: '21.3333%', width: '26.6667%', height: '26.6667%', zIndex: 2 })
  expect(toPercentPosition(position, baseWidthRpx('50%'), 0)).toMatchObject({ left: '16%', top: '20px', height: '50rpx' })
})

// For the first case, 300 + (100 - 375) / 2 = 162.5. The third would reach 762.5 and is held at
// 1000 - 375 = 625, and a strip narrower than the view does not scroll.
it.each([[300, 1000, 162.5], [0, 1000, 0], [900, 1000, 625], [200, 300, 0]])('centres the tab at %i of a strip of %i px', (start, strip, offset) => {
  expect(centerScroll({ start, width: 100 }, strip, 375)).toBe(offset)
})

// At 20 and 80 the result is the previous opacity, here 0.5, whereas 25 gives (5 - 2) / 5 = 0.6.
it.each([[-10, 1], [0, 1], [5, 0.8], [20, 0.5], [25, 0.6], [79, 0.2], [80, 0.5], [100, 0]])('fades the tips at %i px to %d', (top, opacity) => {
  expect(tipsOpacity(top, 0.5)).toBe(opacity)
})

it.each([[undefined, true], ['', true], ['1', true], ['0', false], ['true', false]])('with isShowNavbar %s the title bar is %s', (value, isShown) => {
  expect(showsTitleBar(value)).toBe(isShown)
})

it('keeps of a configuration what is readable and not hidden', () => {
  expect(pickConfigNodes({ id: 1, global: {}, modules: '[broken' })).toEqual({ global: {} })
  expect(visibleOnly([{ visible: false }, { visible: 0 }, { visible: 'false' }, {}, null, [], 'text'] as object[])).toHaveLength(3)
})

// An empty colour in the sub-tab hides the tab's colour instead of falling back to it, and a
// colour that is not a text is dropped. A hidden sub-tab leaves the tab's own blocks in place.
it('shows the blocks and colours of a sub-tab over those of its tab', () => {
  const module = { components: [{ type: 'text' }], colors: { a: 'red', b: 'red', c: 1 } }
  const subModule = { components: [{ type: 'image' }], colors: { a: 'blue', b: '' } }
  const { blocks, colors } = contentOf({ ...module, subModules: [subModule] }, 0)
  expect([blocks, colorsToCssVars(colors)]).toEqual([subModule.components, { '--a': 'blue' }])
  expect(contentOf({ ...module, subModules: [{ ...subModule, visible: false }] }, 0)).toMatchObject({ blocks: module.components, topGap: '40rpx' })
})

// The first block gets no room, and neither does a heading after another titled text; an image or
// a plain text before it does call for room.
it('leaves room above a heading that follows no card', () => {
  const titled = { type: 'text', titleImg: 'a.png' }
  const blocks = [titled, { type: 'image' }, titled, { type: 'text', plain: true }, titled, titled]
  expect(blocks.map((_, at) => needTitleGap(blocks, at))).toEqual([false, false, true, false, true, false])
})

it('opens web addresses of texts outside, and turns a hotspot\'s wish for a title bar round', () => {
  expect(['https://a.example', '/pages/tutorial/logistics'].map(url => textLink(url).jumpType)).toEqual(['external', 'platform'])
  expect([true, undefined].map(showAppNavBar => hotspotLink({ showAppNavBar }).showAppNavBar)).toEqual([false, true])
})

// The entry without a picture is sorted along but not awaited, and groups alone yield no tables.
it('orders pictures, and waits only for the main ones that there are', () => {
  const pictures = [{ pic: 'c', sort: 2 }, { pic: 'b' }, { sort: 5 }, { pic: 'a', sort: -1 }]
  const logos = [{ status: true }, { status: 'true' }, {}]
  expect(readGuide({ headerPic: 'h', videoBelowPic: 'v', bottomPics: pictures, logoSections: [{ logos }, {}] }))
    .toMatchObject({ awaited: ['h', 'a', 'b', 'c'], logoSections: [{ logos: [logos[0]] }, { logos: [] }] })
  expect(readLogistics({ stickyTableTitlePic: 't', stickyGroups: [{}], contentPics2: pictures })).toMatchObject({ awaited: ['a', 'b', 'c'], tables: [] })
  expect(readGuide('{broken')).toBeNull()
})
