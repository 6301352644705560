/*
 * Builds the coloured labels that describe a product. goodsTags lists a candidate for each fact,
 * with small helpers supplying those of particular sites, then drops candidates that don't apply
 * and finally those that repeat another. The helpers are free to return false, undefined or an
 * empty text, because the filtering happens in one place. Texts come from the caller's textOf, so
 * repetition is judged on the translated words and not on the keys.
 */
import type { ConditionOption, ConditionText } from '../product/conditions'
import type { SiteNameText } from '../sites/traits'
import type { Goods } from './goods'
import { formatCartSiteName, siteTraits } from '../sites/traits'
import { conditionTag, itemStatusTagText, selfStoreConditionTag } from './statusType'

type Text = SiteNameText | ConditionText | 'common.noBuy' | 'mercariAuction.auctionItem'
  | `goods_list.${'used' | 'newProduct' | 'spotGoods' | 'insuredProducts' | 'adjustGoods' | 'limitedTimeItems'}`
  | `goods_details.${'SURUGA_branchShops' | 'suruga_mainStore' | 'isPurchase' | 'Traded' | 'onlyPeople' | 'childText' | 'advance' | 'secondHand'}`
  | `goods_details.${'CustomGoods' | 'delivery' | 'exchange_a_purchase' | 'exchange' | 'mediate' | 'spotGoods' | 'OrderGoods' | 'CharacteristicCode'}`
type TextOf = (key: Text) => string

export interface GoodsTag {
  text: string
  type?: ConditionOption['tagsType'] | 'error'
  /** White on this colour; the others are outlined. */
  bgColor?: string
  textColor?: string
  borderColor?: string
  /** Stands before the text, on the full colour. */
  letter?: string
}

/**
 * Lets a condition be written as `fact && tag`: a fact that is false or undefined stays in the
 * list as such until goodsTags filters it.
 */
type Candidate = GoodsTag | false | undefined

const dark = '#333333'

/** The name of the product's site, and the colour that it stands on. */
export function siteTag({ site, isMercariShops }: Goods, textOf: (key: SiteNameText) => string): { text: string, bgColor: string } {
  // The check for Mercari Shops goes before the site's usual name. A site with no colour in
  // siteTraits falls back to '#FF3D58'.
  return {
    text: isMercariShops ? 'mercari-shops' : formatCartSiteName(site, textOf),
    bgColor: siteTraits[site]?.colour ?? '#FF3D58',
  }
}

const gradeTag = (grade?: ConditionOption | null): Candidate =>
  grade ? { text: grade.label, type: grade.tagsType, textColor: grade.textColor, borderColor: grade.borderColor } : undefined

/**
 * An isUsed that is undefined counts as new here, whereas the Rakuten label in goodsTags is left
 * out in that case.
 */
const surugaTags = ({ suruga, isUsed }: Goods, textOf: TextOf): Candidate[] => suruga
  ? [
      { text: textOf(suruga.isBranchShop ? 'goods_details.SURUGA_branchShops' : 'goods_details.suruga_mainStore'), bgColor: dark },
      isUsed ? { text: textOf('goods_list.used'), type: 'warning' } : { text: textOf('goods_list.newProduct'), type: 'success' },
    ]
  : []

/**
 * Indexed by the record's number, so the order matters. The leading undefined keeps 1 to 3 in line
 * with their texts and makes 0 mean no label.
 */
const identifyingArr = [undefined, 'goods_details.advance', 'goods_details.exchange_a_purchase', 'goods_details.exchange'] as const

function zozotownTags({ zozotown, isUsed }: Goods, textOf: TextOf): Candidate[] {
  if (!zozotown)
    return []
  const returnRule = identifyingArr[zozotown.identifying]
  // A reservation and identifying 1 both give the 'advance' text. goodsTags keeps only the first
  // of them.
  return [
    zozotown.kid && { text: textOf('goods_details.childText'), type: 'primary' },
    zozotown.reservation && { text: textOf('goods_details.advance'), type: 'error' },
    isUsed && { text: textOf('goods_details.secondHand'), type: 'warning' },
    zozotown.isPlaceAnOrder && { text: textOf('goods_details.CustomGoods'), type: 'error' },
    zozotown.shopDelivery && { text: textOf('goods_details.delivery'), type: 'primary' },
    returnRule && { text: textOf(returnRule), type: 'error' },
  ]
}

/**
 * The position is the salesType: 0 is 'spotGoods', 3 is 'limitedTimeItems'. Inserting a name would
 * shift those after it.
 */
const salesTypes = ['spotGoods', 'insuredProducts', 'adjustGoods', 'limitedTimeItems'] as const

function salesTypeTag({ selfStore }: Goods, textOf: TextOf): Candidate {
  // 0 is a real sales type, so only a missing one may be replaced. Nothing stands at index -1,
  // which makes the name undefined and the tag absent.
  const name = salesTypes[selfStore?.salesType ?? -1]
  return name && { text: textOf(`goods_list.${name}`), type: name === 'spotGoods' ? 'success' : 'error' }
}

/** Two fields of a record may say the same, or one of them more: "预售" and "预售商品". */
const isSaidOtherwise = (tags: GoodsTag[], { text, bgColor }: GoodsTag, place: number) =>
  tags.some((other, at) => other.text === text ? at < place : !bgColor && other.text.startsWith(text))

/** The labels below the price, in their order. */
export function goodsTags(goods: Goods, textOf: TextOf): GoodsTag[] {
  const { mercari, yahoo, animate, rakuten, isUsed } = goods
  // The order is both that of display and that of precedence: where two candidates have the same
  // text, the earlier one stays, with its own type and colours.
  const candidates: Candidate[] = [
    siteTag(goods, textOf),
    mercari?.auction && { text: textOf('mercariAuction.auctionItem'), type: 'primary' },
    ...surugaTags(goods, textOf),
    gradeTag(conditionTag(goods, textOf)),
    goods.needsApplication && { text: textOf('goods_details.isPurchase'), type: 'primary' },
    goods.saleStatus === 'sold_out' && { text: textOf('goods_details.Traded'), type: 'info' },
    goods.showDisableBuy && { text: textOf('common.noBuy'), type: 'info' },
    goods.showArtificialBuy && { text: textOf('goods_details.onlyPeople'), type: 'error' },
    { text: yahoo?.situation ?? '', type: 'warning' },
    ...zozotownTags(goods, textOf),
    salesTypeTag(goods, textOf),
    gradeTag(selfStoreConditionTag(goods, textOf)),
    { text: itemStatusTagText(goods, textOf), type: 'error' },
    animate?.isDvd && { text: textOf('goods_details.CharacteristicCode'), type: 'success' },
    rakuten && isUsed !== undefined && { text: textOf(isUsed ? 'goods_list.used' : 'goods_list.newProduct'), type: 'primary' },
    rakuten?.is39Shop && { text: '39shop', bgColor: dark },
    goods.presale && { text: textOf('goods_details.advance'), type: 'error' },
  ]
  // Empty texts have to go too, since the Yahoo and Animate candidates are objects even when they
  // have nothing to say.
  const tags = candidates.filter((tag): tag is GoodsTag => Boolean(tag && tag.text))
  // Each tag is compared with the whole list, not with the survivors, so "预售" yields to "预售商品"
  // whichever comes first. A tag with a bgColor is spared this prefix rule, but not the one for
  // equal texts.
  return tags.filter((tag, place) => !isSaidOtherwise(tags, tag, place))
}
