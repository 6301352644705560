import type { Goods } from './goods'
import { showsOn } from '../sites/traits'

/** Product, description, special offer, messages and recommendations, in the order of the page. */
export type Anchor = 'past0' | 'past1' | 'past4' | 'past2' | 'past3'

export interface Section {
  anchor: Anchor
  /** The key of its tab's title; absent when it has no tab. */
  tab?: 'common.goods' | 'goods_details.detail' | 'common.evaluate' | 'goods_details.leaveMessage' | 'goods_details.recommend'
}

export interface Circumstances {
  allowsMessages: boolean
  allowsRecommendations: boolean
  /** Recommended goods are at hand. */
  hasRelated: boolean
}

/** The sections of a product's page with their tabs. Both are drawn from this list, so no tab leads nowhere. */
export function sectionsOf({ site, isMercariShops, animate }: Goods, { allowsMessages, allowsRecommendations, hasRelated }: Circumstances): Section[] {
  const table: [isShown: boolean, Section][] = [
    [true, { anchor: 'past0', tab: 'common.goods' }],
    [true, { anchor: 'past1', tab: 'goods_details.detail' }],
    [Boolean(animate?.dvdInfo), { anchor: 'past4' }],
    [
      allowsMessages && !isMercariShops && showsOn(site, 'messages'),
      { anchor: 'past2', tab: site === 'RAKUTEN' ? 'common.evaluate' : 'goods_details.leaveMessage' },
    ],
    [
      // Mercari's are only asked for when they come near, which the tab brings about.
      allowsRecommendations && showsOn(site, 'recommendations') && (hasRelated || site === 'MERCARI'),
      { anchor: 'past3', tab: 'goods_details.recommend' },
    ],
  ]
  return table.filter(([isShown]) => isShown).map(([, section]) => section)
}
