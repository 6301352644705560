import { get, post, put } from '@/request'

export interface Notice {
  id: number | string
  info: string
  time: string
  /** 2 until it is read. */
  isVisit: number
  /** The page it opens. */
  url?: string
}

/** Those of this month. */
export const getNoticeList = () => get<Notice[] | null>('article/listNotice', { moon: 1 }, { noAuth: true })
export const getlistNotice = () => get<Notice[] | null>('article/listNotice', undefined, { noAuth: true })
export const getNewsRead = (id: number | string) => post(`index/news/read/${encodeURIComponent(id)}`, undefined, { noAuth: true })
export const batchRead = () => post('index/news/batchRead')

/** What the service tells a user about orders, auctions and tickets. */
export interface Message {
  id: number | string
  /** 1 orders, 2 services, 4 tickets. */
  msgType: number
  /** What it opens. */
  jumpType?: number
  serviceType?: number
  title: string
  context: string
  sendTimeDate: string
  /** 1 once read. */
  isRead?: number
  orderId?: string
  orderStatus?: number
  /** The ticket's page. */
  externalUrl?: string
  externalProductId?: string
  originSite?: string
  sellerId?: string
}

type MessageKind = 'notice' | 'order' | 'service' | 'ticket'

/** The newest title of every kind, and how many wait to be read. */
export type MessageOverview = { [Field in `${MessageKind}Title`]?: string } & { [Field in `${MessageKind}UnreadCount`]?: number }

export const getTheTotalNumberOfunReadMessage = () => get<number>('unReadMessage/count')
export const messageCenter = () => get<MessageOverview>('msg/record/newestTitle')
export const getOrderOrServiceMessage = (query: { page: number, limit: number, msgType: number }) =>
  get<{ list: Message[], totalPage: number }>('msg/record/list', query)
export const theUpdateMessageIsRead = (id: number | string) => put(`msg/record?id=${encodeURIComponent(id)}`)
export const batchUpdateMessageIsRead = (msgType: number) => put(`msg/record/batchUpdateMessageIsRead/${msgType}`)

/** Has the phone's push service reach the user who is logged in. */
export const pushDevice = (sn: string, appPlatform: string) =>
  post(`user/sn/collect?sn=${encodeURIComponent(sn)}&appPlatform=${encodeURIComponent(appPlatform)}`)
