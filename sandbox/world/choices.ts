/*
 * Decides what a buyer can choose for an offer and builds a variant for each combination.
 * optionsOf adapts the shelf's options to the habits of the site, and variantsOf multiplies the
 * options it is given and sets code, price difference and stock.
 */
import type { Kind } from '../pictures/address'
import type { Dice } from '../pictures/kit/dice'
import type { Option } from './catalogue'
import type { SiteKey } from './markets'
import type { Offer, Variant } from './offer'
import { placeOf } from './catalogue'
import { codeLike, markets } from './markets'
import { rounded } from './money'
import { say } from './translation'

const size: Option = { name: ['サイズ', '尺码'], values: [['FREE', '均码']] }
const colour: Option = { name: ['カラー', '颜色'], values: [['ブラック', '黑色']] }
const usedOrNew: Option = { name: ['規格', '规格'], values: [['中古', '二手'], ['新品', '全新']] }

/** What can be chosen: shops have colours and sizes, people the one thing they sell. */
export function optionsOf(site: SiteKey, kind: Kind, byShop: boolean): readonly Option[] {
  if (!byShop)
    return []
  const { options = [] } = placeOf(kind).shelf
  const named = (wanted: Option) => options.find(({ name }) => name[0] === wanted.name[0]) ?? wanted
  switch (site) {
    case 'SURUGA': return [usedOrNew]
    case 'ZOZOTOWN': return [named(size), named(colour)]
    // Both sites offer one choice at most, the shelf's last option; an empty list stays empty.
    case 'ANIMATE':
    case 'mercari': return options.slice(-1)
    case 'HARDOFF':
    case 'YAHOO-AUCTIONS': return []
    default: return options
  }
}

type Sold = Pick<Offer, 'site' | 'kind' | 'code' | 'price' | 'byShop' | 'release'> & { found?: 'used' }

export function variantsOf(offer: Sold, options: readonly Option[], soldOut: boolean, dice: Dice): Variant[] {
  const { site, kind, code, price, byShop, release, found } = offer
  const hasUsed = site === 'SURUGA'
  // Starting from one empty choice makes no options yield one variant rather than none. Each
  // option takes part with its first four values at most, so four colours and four sizes give 16
  // variants.
  const choices = options.reduce<string[][]>((all, { values }) =>
    all.flatMap(chosen => values.slice(0, 4).map(value => [...chosen, say(value)])), [[]])
  // The first variant keeps the offer's own code and is never sold out by the 15% chance. On
  // SURUGA place 0 is the used one, at about 60% of the price: for 1000 yen, `extra` is around
  // -400. It has no stock if the offer has a release, and the new one has none if the goods are
  // only found used.
  return choices.map((values, place) => ({
    // An offer without a choice has one variant, which every site calls by the same name.
    values: values.length ? values : ['默认'],
    code: place ? codeLike(markets[site].id, kind, dice) : code,
    extra: hasUsed && place === 0 ? rounded(price * 0.6) - price : 0,
    stock: soldOut || (hasUsed && (place === 0 ? release : found)) || (place && dice.chance(0.15)) ? 0 : byShop && site !== 'HARDOFF' ? dice.between(1, 30) : 1,
  }))
}
