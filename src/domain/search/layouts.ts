import { normalizeFilterPlatform } from './platform'

/** How results can be laid out, in the order in which it is offered; `report` is what reports call it. */
export const LAYOUT_OPTIONS = {
  list: { text: 'search.layoutSingle', report: '单列', columns: 1 },
  grid: { text: 'search.layoutDouble', report: '双列', columns: 2 },
  triple: { text: 'search.layoutTriple', report: '三列', columns: 3 },
  quad: { text: 'search.layoutQuad', report: '四列', columns: 4 },
  waterfall: { text: 'search.layoutWaterfall', report: '瀑布流', columns: 2 },
} as const

export type Layout = keyof typeof LAYOUT_OPTIONS

/** Their goods have two prices, for which narrow cards have no room. */
const EXCLUDED_TRIPLE_QUAD_PLATFORMS = ['YAHOO-AUCTIONS', 'SURUGA']

export function layoutsOf(site: string): Layout[] {
  const most = EXCLUDED_TRIPLE_QUAD_PLATFORMS.includes(normalizeFilterPlatform(site)) ? 2 : 4
  return (Object.keys(LAYOUT_OPTIONS) as Layout[]).filter(layout => LAYOUT_OPTIONS[layout].columns <= most)
}

/** The layout that a user wants, where the site has it. */
export const layoutOn = (site: string, wanted: string): Layout => layoutsOf(site).find(layout => layout === wanted) ?? 'grid'

export const getLayoutLabel = (layout: Layout) => LAYOUT_OPTIONS[layout].report
