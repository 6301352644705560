import type { Anchor } from '@/domain/goods/sections'
import { clamp } from '@/utils/clamp'

/** What the offset of a product's page means; all in pixels. */

/** From here on the bar is solid and has its tabs. */
export const solidFrom = 300

export const offersWayUp = (offset: number) => offset > 200

const progress = (offset: number, from: number, to: number) => Math.min(1, Math.max(0, (offset - from) / (to - from)))

/** The opacities of the bar's two looks: light signs over the pictures, and dark ones on a solid ground. */
export function barLook(offset: number, isPickerOpen: boolean) {
  const counted = isPickerOpen ? 0 : offset
  return { light: 1 - progress(counted, 150, 250), dark: progress(counted, 250, solidFrom), hasTabs: counted >= solidFrom }
}

export interface Layout {
  /** Where the sections begin in the content, in their order. */
  tops: Map<Anchor, number>
  /** Of the view. */
  height: number
  /** How much of the view the bar and its tabs cover. */
  covered: number
  /** The greatest offset. */
  end: number
}

/** The offset at which a section begins right below the tabs, or as near to them as it gets. The first one has the pictures above it. */
export const offsetOf = (anchor: Anchor, { tops, covered, end }: Layout) =>
  anchor === 'past0' ? 0 : clamp((tops.get(anchor) ?? 0) - covered, 0, end)

/** The tab of the section below the bar. The last sections may never get there, so at the end the tapped one stays. */
export function activeTab(tabs: Anchor[], offset: number, layout: Layout, tapped?: Anchor): Anchor {
  if (tapped && tabs.includes(tapped) && Math.abs(offset - offsetOf(tapped, layout)) < 2)
    return tapped
  return tabs.filter(anchor => offset + layout.covered + 10 >= (layout.tops.get(anchor) ?? Infinity)).pop() ?? 'past0'
}

/** Whether a section has come into view, or lies no more than `ahead` below it. */
export const isNear = (anchor: Anchor, offset: number, { tops, height }: Layout, ahead: number) =>
  offset + height + ahead >= (tops.get(anchor) ?? Infinity)
