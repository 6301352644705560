/*
 * Puts a product's condition, stock kind, newness and presale state into words. Each function
 * reads one part of the Goods and leaves the wording to the caller's textOf; a part that is absent
 * yields undefined, false or an empty string rather than an error. productStatusType gathers the
 * labels of the others into one string.
 */
import type { ConditionText } from '../product/conditions'
import type { Goods } from './goods'
import { getConditionOptions, getConditionTagById } from '../product/conditions'

const itemStatusTexts = { 1: 'goods_details.mediate', 2: 'goods_details.spotGoods', 3: 'goods_details.OrderGoods' } as const

type Text = ConditionText | typeof itemStatusTexts[1 | 2 | 3] | 'goods_list.used' | 'goods_list.newProduct' | 'goods_details.secondHand' | 'goods_details.advance'
type TextOf = (key: Text) => string

/** The product's grade on its site's scale. */
export const conditionTag = ({ site, conditionId }: Goods, textOf: (key: ConditionText) => string) =>
  conditionId > 0 ? getConditionTagById(conditionId, getConditionOptions(site, textOf)) : undefined

export const selfStoreConditionTag = ({ selfStore }: Goods, textOf: TextOf) =>
  getConditionTagById(selfStore?.productStatus, getConditionOptions('SELFSTORE', textOf))

/** How Animate gets the product; empty for all others. */
export function itemStatusTagText({ animate }: Goods, textOf: TextOf): string {
  // The cast only satisfies the compiler. The status may be undefined or some other number, and
  // the look-up then finds nothing.
  const key = itemStatusTexts[animate?.itemStatus as 1 | 2 | 3]
  return key ? textOf(key) : ''
}

function newnessText({ isUsed, zozotown }: Goods, textOf: TextOf) {
  if (zozotown)
    return isUsed && textOf('goods_details.secondHand')
  return isUsed !== undefined && textOf(isUsed ? 'goods_list.used' : 'goods_list.newProduct')
}

/** What kind of product reports call it: "中古/预售商品". */
export function productStatusType(goods: Goods, textOf: TextOf): string {
  const labels = [
    conditionTag(goods, textOf)?.label,
    selfStoreConditionTag(goods, textOf)?.label,
    itemStatusTagText(goods, textOf),
    newnessText(goods, textOf),
    (goods.presale || goods.zozotown?.reservation) && textOf('goods_details.advance'),
  ]
  // Trimming comes before the Set, so "中古 " and "中古" count as one label and the first place is
  // kept. False, undefined and empty labels all become '' and are then filtered out.
  return [...new Set(labels.map(label => label ? label.trim() : ''))].filter(Boolean).join('/')
}
