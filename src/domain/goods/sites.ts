/*
 * Reads from a raw product record what is particular to its site. Each reader receives the record
 * together with the goods already built by the common rules, and returns only the fields that it
 * replaces or adds. `siteReaders` maps a site's code to its reader. The readers share no state,
 * and those that change one field of `seller` or `shipping` copy the rest, so that the object
 * comes back whole.
 */
import type { ProductDetail, SellerQuestion } from '../product/product'
import type { BySite } from '../sites/site'
import type { Goods, SalePeriod, SellerNote } from './goods'
import { conversionTime } from '@/utils/phoneTime'
import { chinaTime } from '@/utils/serviceTime'
import { amountOf, firstNumberIn, withAmounts } from './amounts'
import { categoryPath, listOf, shareRewardOf } from './common'
import { collapsed, findFirstStockKey, isInStock } from './specs'

/** Looks a text of the message catalogue up. */
export type TextOf = (key: 'common.standards' | 'common.color' | 'goods_list.g_size') => string

/** Gives what a site tells otherwise than the others, or besides. */
type Reader = (record: ProductDetail, common: Goods, textOf: TextOf) => Partial<Goods>

/**
 * The ending must close the address or stand before "?" or "#": 'a.MP4?x=1' is a video,
 * 'a.mp4.jpg' is not.
 */
const isVideo = (address = '') => /\.(?:mp4|m2v|mkv|rmvb|wmv|avi|flv|mov|m4v)(?:$|[?#])/i.test(address)
const dotted = (date?: string) => date?.replaceAll('-', '.') ?? ''

const timeSaleOf = ({ price, percentage, startTime, endTime }: NonNullable<ProductDetail['timeSaleDetails']>) =>
  ({ price: amountOf(price) ?? 0, percentage: amountOf(percentage) ?? 0, startTime: dotted(startTime), endTime: dotted(endTime) })

/**
 * Only the first picture can be the video; it is then taken out of the pictures, so it isn't shown
 * twice. A condition that is false spreads nothing and leaves the common field alone. `auction`
 * depends on `itemType`, so auction data on any other type is ignored.
 */
const mercari: Reader = (record, { pictures, specs, isMercariShops }, textOf) => {
  const { timeSaleDetails: sale } = record
  return {
    ...isVideo(pictures[0]) && { videoLink: pictures[0], pictures: pictures.slice(1) },
    ...isMercariShops && { specs: collapsed(specs, textOf('common.standards')) },
    updated: amountOf(record.updated) ?? 0,
    mercari: {
      timeSale: sale ? timeSaleOf(sale) : undefined,
      auction: record.itemType === 'auction' ? withAmounts(record.auction ?? {}, 'bidCount', 'startingPrice', 'currentPrice', 'convertPrice', 'minimumNextBid') : undefined,
      activities: listOf(record.activityAllH5),
      shareReward: shareRewardOf(record),
      isProductSubscribe: Boolean(record.isProductSubscribe),
      isSellerSubscribe: Boolean(record.isSellerSubscribe),
      productSubscribeId: record.productSubscribeId,
    },
  }
}

const yahoo: Reader = ({ auctionsProductInfo: auction }, { seller }) => {
  const percent = amountOf(seller.starRatingScore)
  // Percent become stars from 0 to 5: 90 / 20 = 4.5. The `&&` lets a missing rating stay undefined
  // instead of turning into NaN.
  return {
    seller: { ...seller, starRatingScore: percent && percent / 20 },
    yahoo: { ...withAmounts(auction ?? {}, 'auctionsPrice', 'convertAuctionsPrice', 'freight', 'number'), countDetail: amountOf(auction?.countDetail) ?? 0 },
  }
}

/**
 * 1 counts as on sale whether it comes as a number or as text; every other status, a missing one
 * included, counts as sold out.
 */
const rakuma: Reader = ({ saleStatus }, { skus, defaultSkuKey }) => ({
  saleStatus: String(saleStatus) === '1' ? 'on_sale' : 'sold_out',
  // The variant that its record names may be sold out.
  defaultSkuKey: skus.some(sku => sku.suk === defaultSkuKey && isInStock(sku)) ? defaultSkuKey : findFirstStockKey(skus),
})

/**
 * The type may be told in English or Chinese; any other type is treated as free text.
 */
const noteKinds: Partial<Record<string, SellerNote['kind']>> = { select: 'select', 选择: 'select', check: 'check', 检查: 'check' }

/** A choice is answered by its name, ticks by their places. */
function sellerNoteOf(question: SellerQuestion): SellerNote {
  const kind = noteKinds[question.type] ?? 'text'
  // Places count from 1 here: the second tick box has the value '2', while the second option of a
  // choice has its own name.
  return { ...question, kind, values: listOf(question.values).map((option, place) => ({ ...option, value: kind === 'check' ? String(place + 1) : option.name })) }
}

/**
 * `isUsed` has three states: undefined when the record doesn't tell, true for an `isNew` of 0 or
 * false, and false for an `isNew` of 1 or true.
 */
const rakuten: Reader = ({ productInfo: { isNew, is39Shop }, isCollect, additionalInfos }, { id, externalProductId, externalProductUrl }) => ({
  id: externalProductId || id,
  cptProductId: externalProductUrl || externalProductId || id,
  saleStatus: '',
  isUsed: isNew === undefined || isNew === null ? undefined : !isNew,
  rakuten: { is39Shop: Boolean(is39Shop), isCollect: Boolean(isCollect), sellerNotes: listOf(additionalInfos).map(sellerNoteOf) },
})

/**
 * `general` decides `isUsed` only when it is filled: 'Y' means used, any other text means not
 * used, and without it the condition stays unknown.
 */
const suruga: Reader = (record, { specs }, textOf) => ({
  specs: collapsed(specs, textOf('common.standards')),
  isUsed: record.productInfo.general ? record.productInfo.general === 'Y' : undefined,
  suruga: {
    // "end", or nothing at all: no amount is known yet.
    otherFreight: amountOf(record.otherFreight) ?? 'end',
    otherSellers: amountOf(record.otherSellers) ?? 0,
    otherUrl: record.otherUrl ?? '',
    isBranchShop: Boolean(record.tenpoCode),
  },
})

/**
 * Charged as long as the price stays below the number found in the record's `itemType`.
 */
const animateFreight = 594

/**
 * If `itemType` holds 5000, a price of 4999 pays the freight and 5000 pays none. Without a number
 * the bound is Infinity, so the freight is charged at any finite price. A missing `index` becomes
 * -1, which finds no attribute and so keeps the common default key. A minimum number of 0 is
 * raised to 1.
 */
const animate: Reader = (record, { specs, defaultSkuKey, price, shipping }, textOf) => ({
  specs: collapsed(specs, textOf('common.standards')),
  defaultSkuKey: record.productAttr?.[record.index ?? -1]?.attrValues ?? defaultSkuKey,
  minimumNumber: amountOf(record.numbers?.[0]) || 1,
  discount: amountOf(record.discount) ?? 0,
  releaseDate: record.releaseDate ?? '',
  shipping: { ...shipping, freight: price >= (firstNumberIn(record.itemType) ?? Infinity) ? 0 : animateFreight },
  animate: {
    itemStatus: amountOf(record.itemStatus) ?? 0,
    freeShippingText: record.itemType ?? '',
    isDvd: Boolean(record.isDvd),
    dvdInfo: record.dvdInfo ?? '',
    platform: record.platform ?? '',
  },
})

/**
 * Expects the start and the end in one text, separated by a comma, and reads both as China time.
 */
function salePeriodOf(saleTime?: string): SalePeriod | undefined {
  const [from = '', to = ''] = saleTime?.split(',').map(time => time.trim()) ?? []
  const [start, end] = [chinaTime(from), chinaTime(to)]
  // The sum is NaN as soon as one of the two is, so a period with only one readable end is dropped
  // altogether.
  if (Number.isNaN(start + end))
    return undefined
  // Cutting three characters takes the seconds off: '10:00:00' becomes '10:00'. These two texts
  // keep the time as the record tells it, while `saleTime` is formed anew from the timestamps.
  return { start, end, saleStartTime: from.slice(0, -3), saleEndTime: to.slice(0, -3), saleTime: `${conversionTime(start)},${conversionTime(end)}` }
}

/**
 * The record's own numeric or textual id goes before the common one and is made a string, as `id`
 * is on the other sites.
 */
const selfStore: Reader = ({ productInfo: info, categoryTree }, { id, externalProductId }) => ({
  // Posters name it by a code that only opens its page.
  id: String(info.id || id),
  cptProductId: externalProductId || id,
  category: categoryPath(categoryTree, 3),
  selfStore: {
    salesType: amountOf(info.salesType),
    productStatus: amountOf(info.productStatus),
    productSource: amountOf(info.productSource),
    merchantId: info.merchantId ?? undefined,
    sale: salePeriodOf(info.saleTime),
  },
})

/**
 * An empty `externalProductId` falls back to the id as well, since `||` is used and not `??`.
 */
const magi: Reader = (_, { id, externalProductId }) => ({ cptProductId: externalProductId || id })

/** The records of the others hold nothing of their own. */
export const siteReaders: BySite<Reader, 'PAYPAY' | 'ZOZOTOWN' | 'BUNJANG' | 'AMAZON'> = {
  'MERCARI': mercari,
  'YAHOO-AUCTIONS': yahoo,
  'RAKUMA': rakuma,
  'RAKUTEN': rakuten,
  'SURUGA': suruga,
  'ANIMATE': animate,
  'SELFSTORE': selfStore,
  'MAGI': magi,
}
