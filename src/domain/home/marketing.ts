import type { LinkEntry } from '../links/link'
import { recordsIn } from '@/utils/recordsIn'
import { chinaTime } from '@/utils/serviceTime'
import { isForClient } from './home'

/** A picture that leads somewhere. */
export interface MarketingItem extends Pick<LinkEntry, 'loginRequired' | 'jumpType' | 'showAppNavBar'> {
  /** The picture. */
  url: string | null
  link?: string
  title?: string
  visible?: boolean
  minVersion?: number | string
  /** From when until when, as date texts. */
  showTime?: string[]
  channels?: string[]
}

/** The pictures under the tools; `template` tells which of the lists are shown, and how. */
export interface MarketingConfig {
  template?: number | string | null
  one?: MarketingItem[]
  two?: MarketingItem[]
  left?: MarketingItem[]
  right?: MarketingItem[]
}

/** A place without a picture. */
const emptyCell: MarketingItem = { url: null }

/** A date that can't be read hides nothing. */
function isInTime({ showTime }: MarketingItem, now: number): boolean {
  const [start, end] = Array.isArray(showTime) ? showTime.map(time => chinaTime(String(time))) : []
  return !(now < start) && !(now > end)
}

export const visibleItems = (list: unknown, appVersion: number, now: number): MarketingItem[] =>
  recordsIn<MarketingItem>(list).filter(item => isForClient(item, appVersion) && isInTime(item, now))

export interface MarketingModule {
  /** Above one another in the left half, one shown at a time. */
  carousel?: MarketingItem[]
  /** One across the page, or two: side by side, or in the right half beside the carousel. */
  tiles: MarketingItem[]
}

/** What is to be drawn; nothing when all of it is hidden. */
export function marketingModule({ template, one, two, left, right }: MarketingConfig, appVersion: number, now = Date.now()): MarketingModule | undefined {
  const shown = (list: unknown) => visibleItems(list, appVersion, now)
  const inPair = (items: MarketingItem[]) => [...items, emptyCell, emptyCell].slice(0, 2)
  const kind = Number(template || 1)
  if (kind === 1) {
    const [banner] = shown(one)
    return banner?.url ? { tiles: [banner] } : undefined
  }
  const carousel = kind === 3 ? shown(left) : undefined
  const tiles = kind === 2 ? shown(two) : kind === 3 ? shown(right) : []
  return tiles.length > 0 || carousel?.length ? { carousel, tiles: inPair(tiles) } : undefined
}
