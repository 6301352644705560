import type { CategoryRecord } from '@/domain/sites/category'
import { get } from '@/request'

/** Changes with the site's categories. */
export const getCategoryVersion = (originSite: string) => get<number | string>('category/version', { originSite }, { noAuth: true })
export const getCategories = (query: { originSite: string, level: number, language: string }) =>
  get<CategoryRecord[]>('category/list', query, { noAuth: true })
