/*
 * Builds the full record that a product's detail page reads. Zozotown offers go to a builder of
 * their own; for the others a shared record is made first, then handed to the site's entry in
 * `peculiarities`, whose fields are laid over it. The catalogue is also asked for the seller's
 * other goods and for related products.
 */
import type { Kind } from '../pictures/address'
import type { Offer, Variant } from '../world/offer'
import type { Products } from '../world/products'
import type { ProductDetail, ProductSku, ZozotownProduct } from '@/domain/product/product'
import { placeOf } from '../world/catalogue'
import { markets } from '../world/markets'
import { toYuan, yuanPerYen } from '../world/money'
import { isSoldOut } from '../world/products'
import { japanTime } from '../world/time'
import { commentsOn } from './comments'
import { conditionOf } from './conditions'
import { relatedTo } from './listed'
import { peculiarities, purchaseOf } from './peculiarities'
import { sellerOf } from './seller'
import { zozotownProduct } from './zozotown'

/**
 * A kind without an entry gets an empty `dangerPromptObjList`.
 */
const dangers: Partial<Record<Kind, { cateName: string, prompt: string }>> = {
  perfume: { cateName: '液体及易燃品', prompt: '香水属于$易燃液体$，仅部分国际线路可以承运，且单个包裹有数量限制。' },
  headphones: { cateName: '含电池商品', prompt: '商品内含$锂电池$，需走带电线路，运费可能更高。' },
  snack: { cateName: '食品', prompt: '食品请留意$保质期$，入境时可能需要查验。' },
}

/** The part of a product's record that all sites share. */
function common(offer: Offer, products: Products): ProductDetail {
  const { site, number, code, url, kind, title, description, pictures, brand, price, cut, likes, updated, options, variants, seller, byShop } = offer
  const { departmentName, shelf } = placeOf(kind)
  // The price and the chosen variant come from the first one in stock, or from the very first when
  // all are sold out. With a price of 1000, a sold-out variant at +0 and one in stock at +300, the
  // page shows 1300. An offer without variants would fail here.
  const first = variants.find(({ stock }) => stock) ?? variants[0]
  // The key is the variant's values joined by commas. `firstSkuKey` is joined the same way, which
  // is how it finds its entry in `productValue`.
  const skuOf = ({ values, code: barCode, extra, stock }: Variant): [string, ProductSku] => [values.join(','), {
    id: number,
    barCode,
    image: pictures[0],
    price: price + extra,
    convertPrice: toYuan(price + extra),
    stock,
  }]
  // A price of 0 leaves both price fields out. `options` and each variant's `values` must be in
  // the same order, as they are paired by place; the set lists a value once even if several
  // variants share it. `purchaseOf` is spread after `saleStatus` and may replace it.
  return {
    productInfo: {
      id: number,
      externalProductId: code,
      externalProductUrl: url,
      originSite: site,
      storeName: title,
      content: description,
      sliderImage: JSON.stringify(offer.video ? [offer.video, ...pictures] : pictures),
      image: pictures[0] ?? '',
      ...price && { price: price + first.extra, convertPrice: toYuan(price + first.extra) },
      discount: cut || undefined,
      stock: variants.reduce((sum, { stock }) => sum + stock, 0),
      browse: likes * 17,
    },
    productAttr: options.map((attrName, place) => ({ attrName, attrValues: [...new Set(variants.map(({ values }) => values[place]))].join(',') })),
    productValue: Object.fromEntries(variants.map(skuOf)),
    firstSkuKey: first.values.join(','),
    seller: sellerOf(offer, products.search({ site, seller: seller.id }).length),
    conditionId: conditionOf(offer),
    saleStatus: isSoldOut(offer) ? 'sold_out' : 'on_sale',
    ...purchaseOf(offer),
    convertRate: yuanPerYen,
    dangerPromptObjList: dangers[kind] ? [dangers[kind]] : [],
    categoryTree: { name: departmentName[1], child: [{ name: shelf.name[1] }] },
    brand: { name: brand },
    relatedList: relatedTo(offer, products),
    comments: !byShop && markets[site].trade === 'people' ? commentsOn(offer) : [],
    warehouseEnum: 'JP_WAREHOUSE',
    updated: Math.floor(updated / 1000),
    localTime: japanTime(Date.now()),
  }
}

/** A product as its detail page reads it; `id` is the one asked for, which may name a variant. */
export function detailed(offer: Offer, products: Products, id = offer.id): ProductDetail | ZozotownProduct {
  if (offer.site === 'ZOZOTOWN')
    return zozotownProduct(offer)
  const record = common(offer, products)
  const special = peculiarities[offer.site](offer, record, id)
  // `productInfo` is merged separately, because the outer spread alone would replace the shared
  // one with the site's few fields.
  return { ...record, ...special, productInfo: { ...record.productInfo, ...special.productInfo } }
}
