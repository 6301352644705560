/*
 * Passes the texts of a product, its seller and its comments through a given function and returns
 * copies, leaving the originals untouched. The same walk serves to collect the texts and to show
 * them translated, so a text that is skipped here is neither sent for translation nor replaced.
 */
import type { Comment, Goods } from '@/domain/goods/goods'
import type { ProductSeller, TemplateLine } from '@/domain/product/product'

export type Translate = (text: string) => string

/** Sizes such as "100×200", and the names that the service gives to a product's only variant, stay as they are. */
export const needsTranslation = (text: string) => !/^(?:规格|默认|[\d\s+\-*/=%(){}[\]×.:]*)$/.test(text)

/**
 * An undefined or empty text comes back as it is, so optional fields stay optional.
 */
const ifAny = (translate: Translate, text?: string) => text && translate(text)

/**
 * Only the two texts for the eye are replaced; the rest of the variant is copied over.
 */
export const translateSku = <Sku extends { shippingDuration?: string, stockText?: string }>(sku: Sku, translate: Translate): Sku =>
  ({ ...sku, shippingDuration: ifAny(translate, sku.shippingDuration), stockText: ifAny(translate, sku.stockText) })

/** Template sites keep values such as "XL" or "128 GB" as they are. */
const isLatin = (text: string) => /^[a-z\d\s+\-*/=%(){}[\]×.]*$/i.test(text)

/**
 * Each line has separate flags for its label and its value, so one may be translated without the
 * other.
 */
const translateLine = (line: TemplateLine, translate: Translate): TemplateLine => ({
  ...line,
  label: line.labelNeedTranslate ? translate(line.label) : line.label,
  value: line.valueNeedTranslate ? translate(line.value) : line.value,
})

/** A copy for the eye only: the values and keys by which variants are matched stay as they are. */
export function translateGoods(goods: Goods, translate: Translate): Goods {
  // The site-specific parts may be missing; each is copied below only if it is there, and
  // otherwise stays undefined.
  const { selfStore, shipping, animate, yahoo, rakuten, zozotown, template } = goods
  // On a template site the label "XL" is kept and "赤" is translated; elsewhere both go through
  // `translate`. Only labels come here, while each option's `value` is carried over unchanged.
  const translateValue: Translate = label => template && isLatin(label) ? label : translate(label)
  return {
    ...goods,
    title: translate(goods.title),
    description: translate(goods.description),
    storeInfo: selfStore ? translate(goods.storeInfo) : goods.storeInfo,
    shipping: { ...shipping, duration: translate(shipping.duration) },
    detailList: goods.detailListTranslate ? goods.detailList.map(line => ({ ...line, key: translate(line.key), value: translate(line.value) })) : goods.detailList,
    specs: goods.specs.map(({ name, values }) => ({ name: translate(name), values: values.map(({ label, value }) => ({ label: translateValue(label), value })) })),
    skus: goods.skus.map(sku => translateSku(sku, translate)),
    animate: animate && { ...animate, freeShippingText: translate(animate.freeShippingText), dvdInfo: translate(animate.dvdInfo) },
    yahoo: yahoo && { ...yahoo, situation: ifAny(translate, yahoo.situation) },
    zozotown: zozotown && { ...zozotown, sex: translate(zozotown.sex) },
    template: template && { ...template, preSaleTime: translate(template.preSaleTime), lines: template.lines.map(line => translateLine(line, translate)) },
    rakuten: rakuten && {
      ...rakuten,
      sellerNotes: rakuten.sellerNotes.map(note =>
        ({ ...note, name: translate(note.name), values: note.values.map(({ name, value }) => ({ name: translate(name), value })) })),
    },
  }
}

export function translateSeller(seller: ProductSeller, translate: Translate): ProductSeller {
  // Only filled fields are kept, which is what makes the `!` below hold. Empty ones come from the
  // spread as they were.
  const fields = (['name', 'sellerName', 'shopName', 'introduction', 'title'] as const).filter(field => seller[field])
  return { ...seller, ...Object.fromEntries(fields.map(field => [field, translate(seller[field]!)])) }
}

/** Some sites tell the time in words. */
export const translateComments = (comments: Comment[], translate: Translate): Comment[] =>
  comments.map(one => ({ ...one, comment: translate(one.comment), createTime: translate(one.createTime) }))
