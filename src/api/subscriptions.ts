import { del, get, post } from '@/request'
import { parseTextList } from '@/utils/json'

// What a user has subscribed to: a price, a seller or keywords.

export interface ProductSubscription {
  /** The product's id on its site. */
  mid: string
  imgUrl: string
  productName: string
  /** The awaited price; the present one is `productPrice`. All in yen. */
  price: number
  productPrice: number
  /** Yuan. */
  productConvertPrice?: number | string
  /** How far the price fell; below 0 it rose. */
  downPriceScale: number
  /** 0 on sale, 1 deleted, 2 not on sale, 3 no longer valid. */
  productStatus: number
}

export interface SellerSubscription {
  sellerId: string
  sellerName: string
  sellerImg: string
  verification: boolean
  /** Something new that the user hasn't seen. */
  upNew: boolean
}

/** The service sends the keywords as the JSON text of a list. */
export interface KeywordSubscription<Keywords = string[]> {
  keyword: Keywords
  subscribeOrderNo: string
  firstCategory: { name: string }
  secondCategory?: { name: string } | null
  /** In yen. */
  subscribeStartPrice?: number | null
  subscribeEndPrice?: number | null
  /** What the subscription costs, in yen and yuan. */
  price: number
  convertPrice?: number | string
  createTime: string
  subscribeStartTime: string
  subscribeEndTime: string
  /** How often it was changed. */
  updateNum: number
  /** No news are sent at present. */
  suspend: boolean
  canRenewal: boolean
}

export interface Subscription<Keywords = string[]> {
  id: number
  /** Of keywords: 0 to be paid, 1 running, 2 cancelled, any other ended. */
  status?: number
  productSubscribeVo?: ProductSubscription
  sellerSubscribeVo?: SellerSubscription
  keywordSubscribeVo?: KeywordSubscription<Keywords>
}

export interface Records<T> { records: T[], total: number }

/** `type` is 0 for prices, 1 for sellers, 2 for keywords. */
export async function getCommodity(query: { page: number, limit: number, type: 0 | 1 | 2 }): Promise<Records<Subscription>> {
  const { records, total } = await get<Records<Subscription<string>>>('business/subscribe/list', query)
  return {
    total,
    records: records.map(({ keywordSubscribeVo: words, ...record }) =>
      words ? { ...record, keywordSubscribeVo: { ...words, keyword: parseTextList(words.keyword) } } : record),
  }
}

/** How many there are: 0 sellers, 1 prices, 2 keywords. */
export const statisticSum = () => get<Partial<Record<0 | 1 | 2, number>>>('business/subscribe/statisticSum')
export const subscribeCancel = (ids: number[]) => post('business/subscribe/cancel', ids)
/** An order that is not yet paid is cancelled. */
export const delSubscribe = (id: number, withHistory: boolean) => del(`business/subscribe/delete/${id}?isClearHistory=${withHistory}`)

export interface Subscribed {
  userBusinessId: number
  /** The user has chosen how to be told. */
  setSubscribe: boolean
}

// Prices.

export interface ProductWish {
  mid: string
  /** The awaited price. */
  subscribePrice: number | string
  lastPrice: number
  /** Yuan; 0 when unknown. */
  convertPrice: number | string
  productImg: string
  productName: string
}

export const productSubscribe = (wish: ProductWish) => post<Subscribed>('business/subscribe/productSubscribe', wish)
export const editGoodsSubscribe = ({ id, price }: { id: number, price: number | string }) =>
  post(`business/subscribe/updateProductSubscribe/${id}/${encodeURIComponent(price)}`)

// Sellers.

/** `validate` tells that the marketplace has confirmed the seller's phone. */
export const sellerUpNewSubscribe = (seller: { sellerId: string, sellerName: string, sellerImg: string, validate: boolean }) =>
  post<Subscribed>('business/subscribe/sellerUpNewSubscribe', seller)
export const getSellerIsSubscribe = (sellerId: string) =>
  get<Partial<Subscribed> | null>(`business/subscribe/isSubscribeSeller/${encodeURIComponent(sellerId)}`)
/** The user has seen what is new. */
export const readSellerSubscribe = (id: number) => post(`business/subscribe/readSellerSubscribe/${id}`)
