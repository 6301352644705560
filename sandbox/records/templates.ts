/*
 * Builds the records of the sites whose pages are laid out by templates. `described` makes the
 * shared part from the lines and the per-variant fields that a site hands in, and each site's
 * function then adds or replaces what is its own. `productInfo` has to be spread again wherever it
 * is extended, or the release date that `described` put there would be lost.
 */
import type { Offer } from '../world/offer'
import type { Special } from './peculiarities'
import type { ProductDetail, ProductSku, TemplateLine } from '@/domain/product/product'
import { placeOf } from '../world/catalogue'
import { toYuan } from '../world/money'
import { say } from '../world/translation'
import { beforeCut, isReserved, mapSkus, releaseText } from './terms'

/** What all sites tell that the service describes by templates. */
function described(offer: Offer, { firstSkuKey, productValue }: ProductDetail, lines: TemplateLine[], sku: (place: number) => ProductSku): Special {
  const category = { code: 'PRODUCT_CATEGORY', label: '品类', value: say(placeOf(offer.kind).shelf.name), valueNeedTranslate: true }
  const status = isReserved(offer) ? 'pre_sale' : 'on_sale'
  // The site's fields follow the status, so a site can overrule it; `lashinbang` depends on that.
  // A variant without stock is sold out even when the product is reserved.
  return {
    productInfo: { preSaleTime: offer.release ? releaseText(offer) : undefined },
    productValue: mapSkus(productValue, ({ stock }, place) => ({ status: stock ? status : 'sold_out', ...sku(place) })),
    defaultSku: firstSkuKey,
    priceName: '0',
    shippingPayer: 'seller',
    headTemplate: { type: 'A' },
    productSecondTemplate: { type: 'A', data: [category, { code: 'SERVICE_CHARGE', label: '代购手续费', value: '公测期间免手续费' }, ...lines] },
    productPriceTemplate: { type: 'A', minorLabels: [] },
    productIntroTemplate: { status: false },
    descriptionTemplate: { status: true },
  }
}

const freight = (yen: number): TemplateLine => ({ code: 'JPY_FREIGHT', label: '日本国内运费', value: `${yen}日元` })
const arrival = (value: string): TemplateLine => ({ code: 'ARRIVE_WAREHOUSE_TIME', label: '预计到仓', value })
/**
 * Without a cut it adds no keys, so the variant's own values stay.
 */
const reduction = (offer: Offer): ProductSku => offer.cut ? { discount: offer.cut, otPrice: beforeCut(offer) } : {}

/** Every variant is a product of its own. */
export function amazon(offer: Offer, common: ProductDetail, id: string): Special {
  const { number, cut, variants, price } = offer
  const skuTemplate = { discount: cut ? `-${cut}%` : undefined, template: { labels: cut ? [{ bgc: '#cc0c39', label: '限时特惠' }] : [] } }
  const record = described(offer, common, [freight(price >= 3500 ? 0 : 410), arrival('3-5天')], () => ({ skuTemplate }))
  // The id may also name the product as a whole; then no variant matches and the first one stays
  // the default.
  const variant = variants.find(({ code }) => code === id)
  // A variant's price is the offer's plus its `extra`: 3000 and 500 give 3500. An offer without a
  // price adds none, so an `extra` is never shown as a full price.
  return {
    ...record,
    otherSellerProductsCount: number % 4,
    ...variant && {
      productInfo: { ...record.productInfo, externalProductId: id, ...price && { price: price + variant.extra, convertPrice: toYuan(price + variant.extra) } },
      defaultSku: variant.values.join(','),
    },
  }
}

export function hardoff(offer: Offer, common: ProductDetail): Special {
  const skuTemplate = { template: { labels: [{ type: 'success', label: '门店已检测' }] } }
  // Freight is a flat sum here, unlike at the other two, where a high enough price makes it free.
  const lines = [freight(880), { code: 'FREIGHT_TYPE', label: '配送方式', value: say(['宅配便', '快递']), valueNeedTranslate: true }, arrival('4-7天')]
  return described(offer, common, lines, () => ({ ...reduction(offer), skuTemplate }))
}

/** Of what isn't out yet only the first variant can be reserved. */
export function lashinbang(offer: Offer, common: ProductDetail): Special {
  const lines = [freight(offer.price >= 5000 ? 0 : 600), { code: 'FREE_SHIPPING', label: '', value: '满5,000日元免日本国内运费' }]
  // The first variant keeps its status; later ones become `coming_soon` while the product is
  // reserved, even those without stock.
  const record = described(offer, common, lines, place => ({ ...reduction(offer), ...isReserved(offer) && place > 0 && { status: 'coming_soon' } }))
  // Only numbers divisible by 4 come with a bonus.
  const dvdInfo = offer.number % 4 ? undefined : `<b>${say(['店舗特典', '店铺特典'])}</b><br>${say(['オリジナルブロマイド1枚', '店铺限定写真卡1张'])}`
  return { ...record, productInfo: { ...record.productInfo, dvdInfo } }
}
