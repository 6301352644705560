/*
 * Reads a product's record into Goods, replacing what is absent with empty texts, zeros, false or
 * empty lists so that most readers need no checks for null. readCommon does the whole conversion
 * in one pass, with small helpers for lists and the category, and takes variants, amounts and
 * comments from the neighbouring modules. The site's code decides a few fields, such as whether
 * detail lines are kept.
 */
import type { CategoryNode, ProductDetail } from '../product/product'
import type { SiteCode } from '../sites/site'
import type { Goods } from './goods'
import { parseTextList } from '@/utils/json'
import { isMercariShopsId } from '../links/marketLink'
import { amountOf } from './amounts'
import { commentOf } from './comments'
import { buildSpecsList, findFirstStockKey, skusOf } from './specs'

/**
 * Anything but an array gives an empty list. Only null entries are dropped; 0, false and empty
 * texts stay.
 */
export const listOf = <T>(list?: T[] | null): T[] => Array.isArray(list) ? list.filter(item => item !== null) : []

/**
 * Follows the first child of each level only. With a depth of 2, A over B over C gives "A/B"; a
 * node without a name uses up a level but leaves no stray slash.
 */
export const categoryPath = (node: CategoryNode | undefined, depth: number): string =>
  node && depth > 0 ? [node.name, categoryPath(node.child?.[0], depth - 1)].filter(Boolean).join('/') : ''

/**
 * Null and 0, as a number or a text, give undefined, while an absent field gives an empty text, so
 * the two stay distinct for the caller.
 */
export const shareRewardOf = ({ priceName }: ProductDetail) => priceName === null || String(priceName) === '0' ? undefined : String(priceName ?? '')

/** What all sites tell alike. The service says null as often as nothing. */
export function readCommon(record: ProductDetail, site: SiteCode, id: string): Goods {
  // The record must have this block, as its fields are read without a fallback. A price of 0 can
  // mean free, absent or unreadable, but freight and postage stay undefined when they aren't told.
  const info = record.productInfo
  // Kept apart because it serves twice: as the list itself and, when the record names no
  // firstSkuKey, as the source of the default key.
  const skus = skusOf(record.productValue ?? {}, site)
  return {
    site,
    id,
    cptProductId: id,
    productId: info.id ?? undefined,
    externalProductId: info.externalProductId ?? '',
    externalProductUrl: info.externalProductUrl ?? '',
    originSite: info.originSite ?? '',
    isMercariShops: site === 'MERCARI' && isMercariShopsId(id),

    title: info.storeName || info.name || '',
    description: info.content ?? '',
    storeInfo: info.storeInfo ?? '',
    image: info.image ?? '',
    pictures: parseTextList(info.sliderImage ?? null),
    videoLink: '',
    category: categoryPath(record.categoryTree, 2),
    brand: record.brand?.name ?? '',
    detailList: ['SURUGA', 'PAYPAY', 'MAGI'].includes(site) ? listOf(record.detailList) : [],
    detailListTranslate: site === 'SURUGA' || site === 'PAYPAY' || Boolean(record.detailListTranslate),
    releaseDate: info.releaseDate ?? '',
    updated: 0,

    price: amountOf(info.price) ?? 0,
    convertPrice: amountOf(info.convertPrice) ?? 0,
    otPrice: amountOf(info.otPrice) ?? 0,
    vipPrice: amountOf(info.vipPrice) ?? 0,
    discount: amountOf(info.discount) ?? 0,
    limitedTime: Boolean(info.limitedTime),
    convertRate: amountOf(record.convertRate) ?? 0,

    specs: buildSpecsList(listOf(record.productAttr)),
    skus,
    defaultSkuKey: record.firstSkuKey || findFirstStockKey(skus),
    stock: amountOf(info.stock) ?? 0,
    minimumNumber: 1,

    saleStatus: record.saleStatus ?? '',
    presale: Boolean(info.presale),
    conditionId: amountOf(record.conditionId) ?? 0,
    needsApplication: String(record.isPurchase) === '0',
    showArtificialBuy: Boolean(record.showArtificialBuy),
    showDisableBuy: Boolean(record.showDisableBuy),
    warnings: listOf(record.dangerPromptObjList),

    shipping: {
      payer: record.shippingPayer ?? '',
      method: record.shippingMethod ?? '',
      isEnsured: Boolean(Number(record.shippingMethodHasEnsure)),
      duration: record.shippingDuration || info.shippingDuration || '',
      fromArea: record.shippingFromArea ?? '',
      time: info.shippingTime ?? '',
      freight: amountOf(info.freight),
      postage: amountOf(info.postage),
      warehouse: record.warehouseEnum || info.warehouseEnum || '',
    },

    seller: record.seller ? { ...record.seller, ratings: record.seller.ratings ?? {} } : {},
    comments: listOf<Parameters<typeof commentOf>[0]>(record.comments).map(commentOf),
    related: listOf(record.relatedList),
  }
}
