/*
 * Tables of examples pin down how many tools land on each page, how high the pager stands and
 * where a tool's link leads.
 */
import type { DiamondEntry, ToolWay } from './toolGrid'
import { describe, expect, it } from 'vitest'
import { pagerHeight, shownEntries, toolPages, toolWay } from './toolGrid'

const tool = (more: Partial<DiamondEntry>): DiamondEntry => ({ id: 1, itemType: 2, icon: '', ...more })

describe('the tools of the home page', () => {
  // Of 20 tools 14 are kept, and 'more' makes 15 cells: 5 and 10, so two rows. The null must be
  // dropped: kept, it would turn the 3 of the second case into 4.
  it.each([
    [20, [5, 10], 304],
    [7, [5, 3], 151],
    [3, [4], 151],
  ])('%i of them stand on pages of %j, the last one %i high', (count, sizes, height) => {
    const entries = shownEntries([null, ...Array.from({ length: count }, (_, id) => tool({ id }))])
    const pages = toolPages([...entries, 'more'])
    expect(pages.map(page => page.length)).toEqual(sizes)
    // Progress 2 lies past the last page and must be clamped to 1.
    expect([0, 1, 2].map(progress => pagerHeight(pages, progress))).toEqual([151, height, height])
  })

  // The calculator's address also holds transportation=1, so its check has to come before the one
  // for forwarding.
  it.each<[string | undefined, boolean, ToolWay | undefined]>([
    [undefined, true, undefined],
    ['/pages/calculate/calculate?transportation=1', true, { to: 'calculator' }],
    ['/pages/a?transportation=1', true, { to: 'forwarding', tabIndex: 4 }],
    ['/pages/a?transportation=2', true, { to: 'forwarding', tabIndex: 3 }],
    ['/pages/a?transportation=1', false, { to: 'link', entry: { loginRequired: true, jumpType: 'embed', url: '/pages/a?transportation=1' } }],
    ['/public/webview?type=h5NewPageOpen', false, { to: 'page', address: '/public/webview?type=h5NewPageOpen' }],
  ])('%s, with the new forwarding service: %s, leads to %j', (linkUrl, isNewTransfer, way) =>
    expect(toolWay(tool({ linkUrl, linkType: 1 }), isNewTransfer)).toEqual(way))
})
