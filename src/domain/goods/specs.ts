import type { ProductDetail } from '../product'
import type { GoodsSite, Sku, Spec } from './goods'
import { amountOf } from './amounts'
import { splitSkuSegments } from './skuKey'

type Attributes = NonNullable<ProductDetail['productAttr']>

export const specOf = (name: string, values: string[]): Spec =>
  ({ name, values: values.map(value => ({ label: value.trim(), value: value.trim() })) })

const valuesOf = ({ attrValues }: Attributes[number]) => String(attrValues ?? '').split(',')

export const buildSpecsList = (attributes: Attributes) => attributes.map(attribute => specOf(attribute.attrName, valuesOf(attribute)))

/** Some sites list every variant as an attribute of its own: together they are one thing to choose. */
export const collapsed = (specs: Spec[], name: string): Spec[] =>
  specs.length > 0 ? [{ name, values: specs.flatMap(spec => spec.values) }] : []

export const skusOf = (skus: NonNullable<ProductDetail['productValue']>, site: GoodsSite): Sku[] =>
  Object.entries(skus).map(([suk, sku]) => ({
    ...sku,
    suk,
    segments: splitSkuSegments(suk, site),
    price: amountOf(sku.price),
    convertPrice: amountOf(sku.convertPrice),
    stock: amountOf(sku.stock),
    discount: amountOf(sku.discount) ?? 0,
    postage: amountOf(sku.postage),
  }))

export const isInStock = ({ stock = 0 }: Sku) => stock > 0

/** Of the first that is known to be in stock, else of the first. */
export const findFirstStockKey = (skus: Sku[]) => (skus.find(sku => isInStock(sku) && sku.stockText !== '') ?? skus[0])?.suk ?? ''
