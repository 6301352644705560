import type { ProductDetail } from '../../product/product'
import type { Goods, Sku, Wanted } from '../goods'
import { normalizeSiteValue } from '../../sites/siteList'
import { amountOf } from '../amounts'
import { listOf, readCommon, shareRewardOf } from '../common'
import { findFirstStockKey } from '../specs'
import { discountText } from './labels'
import { isSelectable } from './selection'

/** The record's own choice holds unless it is known to be gone. One that names none is the record of a variant. */
function defaultKeyOf({ defaultSku }: ProductDetail, skus: Sku[], id: string): string {
  const named = skus.find(({ suk, barCode }) => defaultSku ? suk === defaultSku : barCode === id)
  if (named && (named.isRequested || isSelectable(named)))
    return named.suk
  return skus.find(sku => isSelectable(sku))?.suk ?? findFirstStockKey(skus)
}

/** The product of a site that the service describes by templates. Throws for a record that tells of none. */
export function readTemplateGoods(record: ProductDetail, wanted: Wanted): Goods {
  const site = normalizeSiteValue(wanted.site)
  const info = record.productInfo
  if (!info?.storeName && !info?.name)
    throw new Error(`The record of ${wanted.id} names no product.`)

  const common = readCommon(record, site, info.externalProductId || wanted.id)
  return {
    ...common,
    externalProductId: common.id,
    updated: amountOf(record.updated) ?? 0,
    // Amazon says it in words, which the common reader takes for a number.
    skus: common.skus.map(sku => ({ ...sku, discountText: discountText(site, record.productValue![sku.suk]) })),
    defaultSkuKey: defaultKeyOf(record, common.skus, common.id),
    // Here only the status of a SKU tells what can be bought.
    presale: false,
    needsApplication: false,
    showArtificialBuy: false,
    showDisableBuy: false,
    comments: [],
    template: {
      hasHead: (record.headTemplate?.type ?? 'A') === 'A',
      hasDescription: Boolean(record.descriptionTemplate?.status),
      lines: listOf(record.productSecondTemplate?.data),
      minorLabels: listOf(record.productPriceTemplate?.minorLabels),
      preSaleTime: info.preSaleTime ?? '',
      dvdInfo: info.dvdInfo ?? '',
      otherSellers: amountOf(record.otherSellerProductsCount) ?? 0,
      shareReward: shareRewardOf(record),
    },
  }
}
