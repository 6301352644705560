import type { SiteExceptions } from '../sites/site'
import { normalizeSiteValue } from '../sites/siteList'

/** What the texts of a site begin with; each has its own, so that the service can correct them one by one. */
const PARTIAL_SPLIT_SITE_CONFIG = {
  'DEFAULT': 'def',
  'SURUGA': 'suruga',
  'RAKUTEN': 'rakuten',
  'AMAZON': 'amazon',
  'LASHINBANG': 'lashinbang',
  'GAMERS': 'gamers',
  'SQUARE-ENIX': 'square-enix',
  'SANRIO': 'sanrio',
  'AMNIBUS': 'amnibus',
  'SOFMAP': 'sofmap',
  'TORANOANA': 'toranoana',
  'TOWER': 'tower',
  'YUYU-TEI': 'yuyutei',
  'GRAIL': 'grail',
  'POINT': 'point',
  'DISNEY': 'disney',
  'CHIIKAWA': 'chiikawa',
  'FUKUYA': 'fukuya',
  'ANIMATE': 'animate',
} as const satisfies SiteExceptions<string>

type Prefix = typeof PARTIAL_SPLIT_SITE_CONFIG[keyof typeof PARTIAL_SPLIT_SITE_CONFIG]
type TextOf = (key: `pre_order_confirm.${Prefix}-splitorder-${'title' | 'way1' | 'way2'}`) => string

/**
 * The question of what to do when only a part of an order can be bought. The place of the answer is the order's
 * `purchaseType`: 0 buys the rest, 1 cancels it.
 */
export function getPartialSplitSiteConfig(site: string | undefined, textOf: TextOf) {
  if (!site)
    return null
  const prefixes: Partial<Record<string, Prefix>> = PARTIAL_SPLIT_SITE_CONFIG
  const stem = `pre_order_confirm.${prefixes[normalizeSiteValue(site)] ?? PARTIAL_SPLIT_SITE_CONFIG.DEFAULT}-splitorder` as const
  return { title: textOf(`${stem}-title`), options: [textOf(`${stem}-way2`), textOf(`${stem}-way1`)] }
}
