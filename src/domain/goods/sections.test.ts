/*
 * Checks which sections come after the description on a product's page, and in which order. Each
 * row names a product and the circumstances that differ from the usual ones, and the outcome is
 * written as one short line of text.
 */
import type { Goods } from './goods'
import type { Circumstances } from './sections'
import { expect, it } from 'vitest'
import { sectionsOf } from './sections'
import { goodsOn } from './testing'

const shop = { ...goodsOn('mercari'), isMercariShops: true }
const withBonus = goodsOn('ANIMATE')
// The `!` relies on goods of ANIMATE having their `animate` part.
withBonus.animate!.dvdInfo = '色纸'

it.each<[string, Goods, Partial<Circumstances>, string]>([
  ['Mercari', goodsOn('mercari'), {}, 'past2 leaveMessage, past3 recommend'],
  ['a shop on Mercari', shop, {}, 'past3 recommend'],
  ['Mercari without messages', goodsOn('mercari'), { allowsMessages: false }, 'past3 recommend'],
  ['Mercari without recommendations', goodsOn('mercari'), { allowsRecommendations: false }, 'past2 leaveMessage'],
  ['Rakuten', goodsOn('RAKUTEN'), { hasRelated: true }, 'past2 evaluate, past3 recommend'],
  ['Rakuten without messages', goodsOn('RAKUTEN'), { allowsMessages: false }, ''],
  ['Animate with a bonus', withBonus, {}, 'past4, past2 leaveMessage'],
  ['Yahoo', goodsOn('YAHOO-AUCTIONS'), { hasRelated: true }, 'past3 recommend'],
  ['ZOZOTOWN', goodsOn('ZOZOTOWN'), {}, ''],
  ['MAGI', goodsOn('MAGI'), { hasRelated: true }, ''],
  ['the own store', goodsOn('SELFSTORE'), { hasRelated: true }, ''],
])('what follows the description: %s', (_, goods, circumstances, expected) => {
  // A row's circumstances are spread last, so they override these defaults.
  const sections = sectionsOf(goods, { allowsMessages: true, allowsRecommendations: true, hasRelated: false, ...circumstances })
  // The first two sections are shown for every product and are cut off. A section with a tab reads
  // 'past2 leaveMessage'; one without reads 'past4' alone.
  expect(sections.slice(2).map(({ anchor, tab }) => tab ? `${anchor} ${tab.split('.')[1]}` : anchor).join(', ')).toBe(expected)
})
