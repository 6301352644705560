import type { ConditionText } from '../../product/conditions'
import type { ProductSku, TemplateLabel } from '../../product/product'
import type { SiteCode } from '../../sites/site'
import type { Goods } from '../goods'
import type { SelectedSku } from '../selection'
import type { GoodsTag } from '../tags'
import { formatDiscount } from '../../money/discount'
import { conditionTag } from '../statusType'

type TextOf = (key: ConditionText | `goods_details.${'OrderGoods' | 'preSaleIsAboutToBegin' | 'preSaleStartTime'}`) => string

/** "7折" for 30; Amazon has words of its own. Empty when there is no reduction. */
export function discountText(site: SiteCode, { skuTemplate, discount }: ProductSku): string {
  const told = [skuTemplate?.discount, discount].find(value => value && Number(value) !== 0)
  return site === 'AMAZON' ? String(told ?? '') : formatDiscount(told)
}

const tagTypes: Partial<Record<string, GoodsTag['type']>> = {
  success: 'success',
  deepGreen: 'success',
  warning: 'warning',
  primary: 'primary',
  mediumBlue: 'primary',
  info: 'info',
}

function tagOf({ bgc, type, label, value }: TemplateLabel): GoodsTag[] {
  const text = label || value
  if (!text || !(type || bgc))
    return []
  return [type ? { text, type: tagTypes[type] ?? 'error' } : { text, bgColor: bgc }]
}

export const skuTags = ({ skuTemplate }: SelectedSku) => (skuTemplate?.template?.labels ?? []).flatMap(tagOf)

const gradeOf = (goods: Goods, textOf: TextOf) => goods.site === 'HARDOFF' ? conditionTag(goods, textOf) : undefined

/** The labels below the price. Those of a variant that is loaded on demand come with its record. */
export function templateTags(goods: Goods, sku: SelectedSku, textOf: TextOf): GoodsTag[] {
  const labels = sku.isRequested ? goods.template!.minorLabels.flatMap(tagOf) : skuTags(sku)
  const grade = gradeOf(goods, textOf)
  return grade ? [...labels, { text: grade.label, letter: grade.letter, textColor: grade.textColor, borderColor: grade.borderColor }] : labels
}

/** When an announced variant can first be reserved; empty for all others. */
export const preSaleText = ({ template }: Goods, { status }: SelectedSku, textOf: TextOf) =>
  template?.preSaleTime && status === 'coming_soon' ? textOf('goods_details.preSaleStartTime') + template.preSaleTime : ''

/** How the report of a visit describes the product. */
export function viewFactsOf(goods: Goods, { status }: SelectedSku, textOf: TextOf) {
  const valueOf = (code: string) => goods.template!.lines.find(line => line.code === code)?.value ?? ''
  const kinds = [
    gradeOf(goods, textOf)?.label,
    status === 'pre_sale' && textOf('goods_details.OrderGoods'),
    status === 'coming_soon' && textOf('goods_details.preSaleIsAboutToBegin'),
  ]
  return { productType: kinds.filter(Boolean).join('/'), category: valueOf('PRODUCT_CATEGORY'), freight: valueOf('JPY_FREIGHT') }
}
