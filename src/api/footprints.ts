import { del, get, post } from '@/request'

/** A product or seller that the user has looked at. */
export interface Footprint {
  /** Of the visit; `footprintId` is that of the product or seller on its site. */
  id: number
  footprintId: string
  /** "0" a product, "1" a seller. */
  type: '0' | '1'
  name: string
  picture: string
  originSite: string
  date: string

  // Products.
  /** With two decimals. */
  price?: string
  /** "JPY", else yuan. */
  currency?: string
  /** "ITEM_STATUS_ON_SALE" while it can be bought. */
  status?: string
  isAuction?: boolean
}

export interface FootprintQuery {
  page?: number
  limit?: number
  type: 0 | 1 | '0'
  /** Only the visits of this one. */
  footprintId?: string
  originSite?: string
}

export type NewFootprint = Pick<Footprint, 'footprintId' | 'name' | 'picture' | 'originSite'> & (
  | { type: 0, price: number | string, convertPrice: number | string, status: string, currency: string, itemType?: string }
  | { type: 1 }
)

export const getUserFootprint = (query: FootprintQuery) =>
  get<{ list: Footprint[], total: number, totalPage: number }>('user/get/footprint', query, { noAuth: true })
export const saveUserFootprint = (footprint: NewFootprint) => post('user/save/footprint', footprint, { noAuth: true })
export const deleteUserFootprintByIds = (ids: number[]) => del(`user/delete/footprint/${ids.join(',')}`)
