import type { MercariAuction } from '@/domain/product/product'
import { get, post } from '@/request'

/** A product that the user keeps as a favourite. */
export interface CollectedProduct {
  id: number
  /** Of the self-operated store. */
  productId?: number
  externalProductId?: string
  originSite: string
  storeName: string
  image: string
  /** When it was collected. In yen, but yuan without an `externalProductId`. */
  price: number
  lastPrice: number
  /** Yuan; 0 when unknown. */
  convertPrice?: number
  /** 0 not on sale, 1 on sale, 2 deleted on its site. */
  productStatus: number
  /** "auction" for an auction of Mercari. */
  itemType?: string
  auction?: MercariAuction

  // Yahoo auctions.
  /** Date and time of the end while the auction runs, a short word after it. */
  auctionEndText?: string
  auctionEndTime?: string
  currentPrice?: number

  /** The user hears of a lower price. */
  subscribe?: boolean
  userBusinessSubscribeId?: number
}

/** A seller whom the user follows. */
export interface CollectedSeller {
  id: number
  sellerId: string
  sellerName: string
  photoUrl: string
  originSite: string
  /** 1 once the site has confirmed who it is. */
  status: number
  /** The user hears of new goods. */
  subscribe?: boolean
  userBusinessSubscribeId?: number
}

interface ListQuery { originSite: string, page: number, limit: number }

export interface ProductToCollect<Id = string> {
  id: number | string
  collectProductId: Id
  originSite: string
  storeName: string
  image: string
  price: number
  category: string
}

export const collectAdd = (product: ProductToCollect<number | string | undefined>) => post<{ id: number } | null>('collect/add', product)
export const collectDel = (product: { collectProductId: string, originSite: string }) => post('collect/cancel', product)
/** Takes the ids of the list's entries, joined by commas. */
export const collectDelete = (entries: { ids: string }) => post('collect/delete', entries)

/** The entry of a collected product; nothing for any other. */
export const queryCollectStatus = (proId: string, originSite?: string) =>
  get<{ id: number } | null>('collect/collectStatus', { proId, ...originSite && { originSite } })

export const getCollectUserList = (query: ListQuery) => get<{ list: CollectedProduct[], total: number }>('collect/user', query)
export const getAuctionCollectionList = (query: ListQuery) => get<{ list: CollectedProduct[], total: number }>('collect/user/auction', query)

export interface SellerToCollect extends Omit<CollectedSeller, 'id' | 'subscribe' | 'userBusinessSubscribeId'> {
  mobile: string
  email: string
  openNotice: number
  receiveNoticeway: number
}

interface SellerKey { sellerId: string, originSite: string }

export const addSellerCollect = (seller: SellerToCollect) => post<{ id: number } | null>('collect/addSeller', seller)
export const cancelSellerCollect = (seller: SellerKey) => post('collect/cancelSeller', seller)
export const querySellerCollect = (seller: SellerKey) => post<boolean>('collect/querySellerCollect', seller)
export const getSellerCollectList = (query: ListQuery) => post<{ list: CollectedSeller[], total: number }>('collect/getSellerCollectList', query)
export const sellerCollectDelete = (entries: { ids: string }) => post('collect/sellerCollectDelete', entries)

/** How many users keep a product. */
export const getProductCollectCount = (id: number | string) => get<number>('collect/product/number', { id }, { noAuth: true })
/** The sites that the user keeps something of. */
export const getFavoriteSiteList = () =>
  post<{ value: string, text: string, shoppingCartImg: string }[]>('collect/user/originSite', undefined, { noAuth: true })
