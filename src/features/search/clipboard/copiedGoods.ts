/*
 * Asks the product service for one Mercari item by its id and flattens the answer into the fields
 * of `CopiedGoods`, with defaults for what the answer leaves out. A failed request rejects to the
 * caller.
 */
import type { Amount, ProductDetail, ProductInfo } from '@/domain/product/product'
import { getExternalProductDetailV3 } from '@/api/productDetails'
import { cdnUrl } from '@/config/pictures'
import { mercariAddress } from '@/domain/links/marketLink'
import { parseTextList } from '@/utils/json'

/** A product whose link was copied, as the dialog offers it. */
export interface CopiedGoods {
  id: string
  title: string
  /** In yen. */
  price: number
  /** In yuan. */
  convertPrice: number
  image: string
  siteValue: 'mercari'
  canBuy: boolean
  buyType: 'normal'
  reason: string
  stock: Amount
  saleStatus?: string
}

/**
 * Matches the ending before a query too, as in `a.MP4?x=1`, but not inside a path.
 */
const isVideo = (address: string) => /\.(?:mp4|mov)(?:\?|$)/i.test(address)

const pictureOf = ({ sliderImage = '' }: ProductInfo) => cdnUrl(parseTextList(sliderImage).find(address => !isVideo(address)))

export async function getMercariProductInfo(id: string): Promise<CopiedGoods> {
  const detail: ProductDetail = await getExternalProductDetailV3({ type: 'normal', url: mercariAddress(id), id, itemType: 'mercari' })
  // Any one of the three flags forbids buying, and a missing flag doesn't. The stock is that of
  // the first entry in `productValue`, or 0 without one.
  const { productInfo, productValue = {}, showArtificialBuy, showDisableBuy, showDisabledBuy, saleStatus } = detail
  return {
    id,
    title: productInfo.storeName ?? '',
    price: productInfo.price ?? 0,
    convertPrice: productInfo.convertPrice ?? 0,
    image: pictureOf(productInfo),
    siteValue: 'mercari',
    canBuy: !showArtificialBuy && !showDisableBuy && !showDisabledBuy,
    buyType: 'normal',
    reason: '',
    stock: Object.values(productValue)[0]?.stock ?? 0,
    saleStatus,
  }
}
