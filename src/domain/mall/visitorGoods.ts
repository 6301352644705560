import type { ProductInfo } from '../product/product'
import { Mul } from '@/utils/decimal'
import { parseJson } from '@/utils/json'

export interface VisitorRecord extends Omit<ProductInfo, 'sliderImage'> {
  sliderImage?: string | string[]
  exchangeRate?: number | string
  cateName?: string
  description?: string
  introduction?: string
  merchantName?: string
}

/** The record stands under one of these keys, or is the answer itself. */
type Answer = VisitorRecord | { storeInfo?: VisitorRecord, productInfo?: VisitorRecord }

/** Yuan of one yen, for goods that come without their own. */
const usualRate = 0.0432

function recordOf(answer: Answer): VisitorRecord {
  const { storeInfo, productInfo } = answer as { storeInfo?: VisitorRecord | string, productInfo?: VisitorRecord }
  return storeInfo && typeof storeInfo === 'object' ? storeInfo : productInfo ?? answer as VisitorRecord
}

function picturesOf({ sliderImage, image }: VisitorRecord): string[] {
  const pictures = [parseJson(sliderImage)].flat().filter(Boolean).map(String)
  return pictures.length || !image ? pictures : [image]
}

/** Descriptions may come with their tags encoded. The result is outside HTML like any other. */
const decodeTags = (text: string) => text.replaceAll('&lt;', '<').replaceAll('&gt;', '>').replaceAll('&quot;', '"').replaceAll('&amp;', '&')

export const getRmbPrice = (yen?: number) => Number(yen) ? (Math.round(Mul(Mul(yen!, usualRate), 10)) / 10).toFixed(1) : '0'

/** What visitors are shown of a product. */
export function visitorGoodsOf(answer: Answer, askedId: string) {
  const record = recordOf(answer)
  return {
    id: String(record.externalProductId || record.id || askedId),
    name: record.storeName || record.name || '',
    pictures: picturesOf(record),
    yen: Number(record.price) || 0,
    yuan: record.convertPrice || getRmbPrice(record.price),
    rate: record.exchangeRate || usualRate,
    category: record.cateName || '直播/扫街/正在直播',
    details: decodeTags(record.description || record.content || '暂无产品详情记录'),
    seller: decodeTags(record.introduction || record.merchantName || record.storeInfo || record.storeName || '官方自营店铺'),
  }
}
