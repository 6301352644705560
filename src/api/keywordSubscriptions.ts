import type { Records } from './subscriptions'
import type { CardHolder, PayAnswer, PayType } from '@/domain/payment/payment'
import { getIsYybPc } from '@/platform/native'
import { get, post } from '@/request'
import { parseTextList } from '@/utils/json'

// Subscriptions to keywords cost money and run for a time. How they are listed stands in subscriptions.ts.

/** What is watched: new goods of a category that the keywords find. Prices are in yen. */
interface Watch {
  keywords: string[]
  firstCateId: number
  /** Nothing for the whole first category. */
  secondCateId: number | null
  subscribeStartPrice: number | null
  subscribeEndPrice: number | null
}

export interface KeywordOrder extends Watch, Required<CardHolder> {
  /** The place of the chosen duration in the list. */
  subscribeClass: number
  payType: PayType
  payChannel?: string
  /** Proves that the user allowed to take it from the balance. */
  payAuthorizationToken?: string
  /** Points take something off. */
  useIntegral: boolean
  isRenewal: boolean
  /** The one to renew or to pay; nothing for a new one. */
  userBusinessSubscribeId: string | null
  from: ''
  /** The first duration, taken for nothing. */
  free: boolean
}

export const keywordUpNewSubscribe = (order: KeywordOrder) =>
  post<PayAnswer>('business/subscribe/keywordUpNewSubscribe', order, { forcePc: getIsYybPc() })
/** What the next order depends on: the price of the first duration on `isFirst`, the rest on points and balance. */
export const returnFirstMsg = () => get<{ isFirst: boolean, integral: number, nowMoney: number }>('business/subscribe/returnFirstMsg')

/** What became of an order. */
export interface KeywordOrderResult {
  subscribeOrderNo: string
  payType: PayType
  price?: number
  payPrice?: number
  payStatus?: number
  paid?: boolean
  createTime: string
  firstCateName?: string
  secondCateName?: string
  className?: string
}

export const getSubscribeDetail = (orderNo: string) => get<KeywordOrderResult>(`business/subscribe/detail/${encodeURIComponent(orderNo)}`)

export interface WatchRecord extends Watch {
  firstCateName: string
  secondCateName?: string
  subscribeClass: number
  /** How often it was changed. */
  updateNum: number
}

type Received<T extends { keywords: string[] }> = Omit<T, 'keywords'> & { recipient: string }

const withKeywords = <T extends { recipient: string }>({ recipient, ...record }: T) => ({ ...record, keywords: parseTextList(recipient) })

export const getUserBusiness = async (id: string): Promise<WatchRecord> =>
  withKeywords(await get<Received<WatchRecord>>(`business/subscribe/getUserBusiness/${id}`, undefined, { noAuth: true }))
export const updateKeywordSubscribe = (change: Watch & { id: string }) => post('business/subscribe/updateKeywordSubscribe', change)
export const handleSubscribePush = (id: number, on: boolean) => post(`business/subscribe/handleSubscribePush/${id}?handleType=${Number(on)}`)

// The goods that were found and sent.

/** The subscriptions to choose from. */
export const keywordList = async () =>
  (await get<{ id: number, recipient: string }[]>('business/subscribe/keywordList')).map(withKeywords)

export interface PushRecord<Keywords = string[]> {
  id: number
  /** Those that found it. */
  keyword: Keywords
  externalProductId: string
  productImg: string
  productName: string
  price: number
  convertPrice?: number | string
  pushTime: string
}

/** `id` is that of a subscription, or empty for all. */
export async function historyPushList(query: { page: number, limit: number, id: number | '' }): Promise<Records<PushRecord>> {
  const { records, total } = await get<Records<PushRecord<string>>>('business/subscribe/historyPushList', query)
  return { total, records: records.map(record => ({ ...record, keyword: parseTextList(record.keyword) })) }
}

export const delPushNews = (ids: number[]) => post('business/subscribe/deleteHistoryPush', ids)
