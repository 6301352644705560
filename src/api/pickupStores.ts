import { post } from '@/request'

/** Where goods can be fetched instead of being sent. */
export interface PickupStore {
  id: number
  name: string
  image: string
  address: string
  detailedAddress: string
  phone: string
  latitude: string
  longitude: string
  /** In metres. */
  distance: number
}

export const storeListApi = (query: { latitude: number | string, longitude: number | string, page: number, limit: number }) =>
  post<{ list: PickupStore[] }>('store/list', query, undefined, true)
