import type { ListedProduct } from './product'
import { formatDiscount } from '../money/discount'
import { normalizeSiteValue } from '../sites/siteList'
import { getConditionTagById, MERCARI_CONDITION_OPTIONS } from './conditions'

/** A label as `w-tag-new` draws it. */
interface Tag {
  text: string
  type?: string
  plain?: boolean
  bgColor?: string
}

type TitleText = 'yahooDaily.authenticityIdentification' | 'yahooDaily.freeShippingInJapan' | 'goods_list.presell' | 'selfStore.officialTagText'
type ConditionText = typeof MERCARI_CONDITION_OPTIONS[number]['onCard']['text']

/** Lists of these sites tell what is left to pay, in tenths; all others the percentage taken off. */
const sitesWithTenths = ['MERCARI', 'PAYPAY', 'SURUGA']

export function discountOf({ discount, originSite }: ListedProduct): string {
  if (!discount || Number(discount) === 0)
    return ''
  return formatDiscount(discount, { means: sitesWithTenths.includes(normalizeSiteValue(originSite)) ? 'tenths' : 'off' })
}

/** What stands before the name of a product; `textOf` looks a text of the message catalogue up. */
export function titleTagsOf(product: ListedProduct, textOf: (key: TitleText) => string): Tag[] {
  const site = normalizeSiteValue(product.originSite)
  const discount = site === 'SURUGA' && product.presale ? '' : discountOf(product)
  const tags: Tag[] = []
  if (product.isAppraisal)
    tags.push({ text: textOf('yahooDaily.authenticityIdentification'), type: 'primary' })
  if (product.freight)
    tags.push({ text: textOf('yahooDaily.freeShippingInJapan'), type: 'success' })
  if (discount)
    tags.push({ text: discount, type: 'danger' })
  if (product.presale)
    tags.push({ text: textOf('goods_list.presell'), type: 'danger' })
  if (site === 'SELFSTORE' && product.productSource === 0)
    tags.push({ text: textOf('selfStore.officialTagText'), type: 'danger' })
  return tags
}

/** What stands below the prices: the condition, and what the site itself has to say. */
export function tagsOf({ originSite, conditionId, template }: ListedProduct, textOf: (key: ConditionText) => string): Tag[] {
  const condition = normalizeSiteValue(originSite) === 'MERCARI' && getConditionTagById(conditionId, MERCARI_CONDITION_OPTIONS)?.onCard
  const own = template?.underNameTags ?? []
  return [
    ...condition ? [{ text: textOf(condition.text), type: condition.type, plain: true }] : [],
    ...own.map(({ text, type, bgc }) => bgc ? { text, bgColor: bgc } : { text, type: type || 'primary', plain: true }),
  ]
}
