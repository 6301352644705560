import type { ProductDetail } from '../product/product'
import type { SiteCode } from '../sites/site'
import type { Sku, Spec } from './goods'
import { amountOf, withAmounts } from './amounts'
import { splitSkuSegments } from './skuKey'

type Attributes = NonNullable<ProductDetail['productAttr']>

export const specOf = (name: string, values: string[]): Spec =>
  ({ name, values: values.map(value => ({ label: value.trim(), value: value.trim() })) })

const valuesOf = ({ attrValues }: Attributes[number]) => String(attrValues ?? '').split(',')

export const buildSpecsList = (attributes: Attributes) => attributes.map(attribute => specOf(attribute.attrName, valuesOf(attribute)))

/** Some sites list every variant as an attribute of its own: together they are one thing to choose. */
export const collapsed = (specs: Spec[], name: string): Spec[] =>
  specs.length > 0 ? [{ name, values: specs.flatMap(spec => spec.values) }] : []

const skuAmounts = ['price', 'convertPrice', 'otPrice', 'vipPrice', 'stock', 'postage'] as const
const promotionAmounts = ['activeStatus', 'activePrice', 'convertActivePrice', 'inActiveStock', 'salesPer', 'canBuyNum', 'buyLimitPerson'] as const

export const skusOf = (skus: NonNullable<ProductDetail['productValue']>, site: SiteCode): Sku[] =>
  Object.entries(skus).filter(([, sku]) => sku).map(([suk, sku]) => ({
    ...withAmounts(sku, ...skuAmounts, ...promotionAmounts),
    suk,
    segments: splitSkuSegments(suk, site),
    discount: amountOf(sku.discount) ?? 0,
  }))

export const isInStock = ({ stock = 0 }: Sku) => stock > 0

/** Of the first that is known to be in stock, else of the first. */
export const findFirstStockKey = (skus: Sku[]) => (skus.find(sku => isInStock(sku) && sku.stockText !== '') ?? skus[0])?.suk ?? ''
