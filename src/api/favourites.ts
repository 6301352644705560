import { get, post } from '@/request'

/** How many users keep a product. */
export const getProductCollectCount = (id: number | string) => get<number>('collect/product/number', { id }, { noAuth: true })
/** The sites that the user keeps something of. */
export const getFavoriteSiteList = () =>
  post<{ value: string, text: string, shoppingCartImg: string }[]>('collect/user/originSite', undefined, { noAuth: true })
