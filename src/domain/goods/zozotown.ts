/*
 * Turns a ZOZOTOWN record into the common `Goods` shape. `readZozotown` hands the shared fields to
 * `readCommon`, then adds pictures, specs, stock entries and the shop's own flags. Sizes come
 * nested in `sizeList` entries, so `skusOf` flattens them into one entry for each pair of size and
 * `goodsAlt`, and `stockIn` turns the status words of each into a count.
 */
import type { ZozotownProduct } from '../product/product'
import type { Goods, Sku } from './goods'
import type { TextOf } from './sites'
import { amountOf, chineseToNumber, firstNumberIn } from './amounts'
import { listOf, readCommon } from './common'
import { splitSkuSegments } from './skuKey'
import { findFirstStockKey, specOf } from './specs'

/** No more of one product can be ordered, so it stands for a stock that the site doesn't count. */
const plenty = 99

/**
 * A written number wins, even 0, because `??` moves on only when there is none. Chinese numerals
 * are tried next, and words that yield neither count as 99.
 */
const stockIn = (words: string) => ['缺货', '在庫なし'].includes(words) ? 0 : firstNumberIn(words) ?? (chineseToNumber(words) || plenty)

const skusOf = ({ sizeList }: ZozotownProduct): Sku[] =>
  listOf(sizeList).flatMap(({ goodsAlt, goodsImage, size, sizeStatus, gdid, cartStatus }) => listOf(size).map((name, place) => {
    // Size before colour, the same order as `specs` below: size M with the alt 黒 gives `M,黒`.
    const suk = `${name},${goodsAlt}`
    // `sizeStatus`, `gdid` and `cartStatus` run parallel to `size` and are joined by position
    // alone, so none of them may be filtered or sorted beforehand.
    const stockText = sizeStatus?.[place] ?? ''
    return {
      suk,
      segments: splitSkuSegments(suk, 'ZOZOTOWN'),
      stock: stockIn(stockText),
      stockText,
      barCode: gdid?.[place],
      cartStatus: cartStatus?.[place],
      image: goodsImage,
      discount: 0,
    }
  }))

/** The pictures of the colours come first, where any is marked as one. */
function coloursOf({ dataImg }: ZozotownProduct): string[] {
  const pictures = listOf(dataImg)
  const firstOther = pictures.findIndex(({ goodId }) => !goodId)
  // With the goodIds 5, 6, none, 7 the index is 2 and the first two pictures remain. At 0 no
  // marked picture leads the list, and at -1 none is unmarked; both keep the whole list.
  return (firstOther > 0 ? pictures.slice(0, firstOther) : pictures).map(({ alt }) => alt ?? '')
}

export function readZozotown(record: ZozotownProduct, askedId: string, textOf: TextOf): Goods {
  const { href, originSite, name, description, img, price, convertPrice, discount, freight, rate, dangerPromptObjList, showArtificialBuy, showDisableBuy } = record
  const productInfo = { originSite, name, content: description, image: img, price, convertPrice, discount, freight: firstNumberIn(freight) ?? 0 }
  const { linkedId, linkedIdParent, linkedName, linkedNameParent } = record
  const skus = skusOf(record)
  // The common fields are spread first, so that the ones below win wherever both set the same key.
  return {
    ...readCommon({ productInfo, convertRate: rate, dangerPromptObjList, showArtificialBuy, showDisableBuy }, 'ZOZOTOWN', href || askedId),
    pictures: listOf(record.dataImg).map(({ img }) => img),
    category: [linkedNameParent, linkedName].filter(Boolean).join('/'),
    specs: [
      specOf(textOf('goods_list.g_size'), [...new Set(listOf(record.sizeList).flatMap(({ size }) => listOf(size)))]),
      specOf(textOf('common.color'), [...new Set(coloursOf(record))]),
    ],
    skus,
    defaultSkuKey: findFirstStockKey(skus),
    saleStatus: 'on_sale',
    isUsed: Boolean(record.general),
    zozotown: {
      proper: amountOf(record.proper) ?? 0,
      sex: record.sex ?? '',
      reservation: Boolean(record.reservation),
      reservationDate: record.reservationDate ?? '',
      kid: Boolean(record.kid),
      isPlaceAnOrder: Boolean(record.isPlaceAnOrder),
      shopDelivery: Boolean(record.shopDelivery),
      identifying: amountOf(record.identifying) ?? 0,
      categories: { linkedId, linkedIdParent, linkedName, linkedNameParent },
    },
  }
}
