/*
 * Turns cart lines and counts into the parameters that reports of the cart share. The ids of a
 * line leave as texts, and a list of ids is cut between two of them when it grows too long.
 */
import type { CartLine } from '@/domain/cart/cart'
import type { CountChange } from '@/domain/cart/quantity'
import type { PricedLine } from '@/domain/cart/totals'
import { COUNT_CHANGE_TYPE } from '@/domain/cart/quantity'
import { goodsTotal } from '@/domain/cart/totals'
import { normalizeSiteValue } from '@/domain/sites/siteList'

// The same fact has the same name in every report of the cart.

export type ReportedLine = PricedLine & Pick<CartLine, 'id' | 'originSite' | 'productId' | 'externalProductId' | 'productAttrUnique' | 'barCode' | 'attrValueId' | 'suk'>

export const getCartCountParams = (valid: number, invalid: number) => ({ 购物车商品总数: valid + invalid, 有效商品数量: valid, 失效商品数量: invalid })

export const getSelectionParams = (lines: PricedLine[]) => ({ 已选商品数量: lines.length, 选中商品总金额: goodsTotal(lines) })

/**
 * The site decides which field tells the variant. The first filled one wins, so the order within a
 * case matters.
 */
function specificationIdOf({ originSite, suk, productAttrUnique, externalProductId, barCode, attrValueId }: ReportedLine) {
  switch (normalizeSiteValue(originSite)) {
    case 'ZOZOTOWN': return suk || productAttrUnique
    case 'BUNJANG': return externalProductId || barCode
    default: return productAttrUnique || barCode || attrValueId || suk
  }
}

/**
 * Without `|| ''` a missing product or specification would be reported as the text "undefined".
 */
export const getItemIdParams = (line: ReportedLine) => ({
  购物车维度商品ID: String(line.id),
  商品ID: String(line.productId || line.externalProductId || ''),
  商品规格ID: String(specificationIdOf(line) || ''),
})

export const getCountChangeParams = (line: ReportedLine, before: number, after: number, kind: CountChange = COUNT_CHANGE_TYPE.INPUT) =>
  ({ ...getItemIdParams(line), 数量变更方式: kind, 变更前商品数量: before, 变更后商品数量: after })

/** As many ids as fit into a report, and then how many there are. */
export function joinIds(ids: (number | string | null | undefined)[], limit = 450): string {
  const texts = ids.map(id => String(id ?? '')).filter(Boolean)
  const all = texts.join()
  // A comma right at the limit still counts: "abc,def,g" with 7 gives "abc,def...(total:3)". When
  // no comma is found, -1 becomes 0, since `slice` would otherwise keep all but the last letter.
  // The total comes on top of the limit.
  return all.length <= limit ? all : `${all.slice(0, Math.max(all.lastIndexOf(',', limit), 0))}...(total:${texts.length})`
}
