import { get, post } from '@/request'

export interface SearchedWord { id: number, keyword: string }

export const getSearchKeyword = () => get('search/keyword', undefined, { noAuth: true })
export const getKeywordHistory = () => get<SearchedWord[]>('search/keywordHistory', undefined, { noAuth: true })
export const saveKeywordHistory = (keyword: string) => get('search/saveKeyword', { keyword }, { noAuth: true })
export const deleteKeywordHistory = (ids: number[]) => get('search/deleteKeyword', { ids: ids.join() }, { noAuth: true })
export const deleteAllKeywordHistory = () => post('search/deleteAllKeyword')
