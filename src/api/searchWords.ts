import { get, post } from '@/request'

export interface SearchedWord { id: number, keyword: string }

/** What many look for: on one site, or on any. */
export interface HotKeywordGroup {
  /** That of a site is offered only while this is on. */
  status: boolean
  isSite: boolean
  siteId: number
  siteName: string
  siteValue?: string
  popularSearchKeywordList?: { searchKeyword: string }[]
  commonSearchKeywordList?: { searchKeyword: string }[]
}

export const returnHotKeywordList = () => get<HotKeywordGroup[]>('search/returnHotKeywordList', undefined, { noAuth: true })
export const getSearchKeyword = () => get('search/keyword', undefined, { noAuth: true })
export const getKeywordHistory = () => get<SearchedWord[]>('search/keywordHistory', undefined, { noAuth: true })
export const saveKeywordHistory = (keyword: string) => get('search/saveKeyword', { keyword }, { noAuth: true })
export const deleteKeywordHistory = (ids: number[]) => get('search/deleteKeyword', { ids: ids.join() }, { noAuth: true })
export const deleteAllKeywordHistory = () => post('search/deleteAllKeyword')
