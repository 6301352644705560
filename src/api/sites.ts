import type { SiteRecord } from '@/domain/sites/site'
import { get } from '@/request'

export const getOriginSiteData = () => get<SiteRecord[]>('index/siteList', undefined, { noAuth: true })

/** A tab of the search on all sites. */
export interface SearchTab {
  /** 1 to be shown. */
  status: number
  tagCateName: string
  siteCateList: SearchedSite[]
}

export interface SearchedSite {
  originSite: string
  originName: string
  /** How much of the merged list it gets. */
  priority?: number
  /** Seconds to wait for it. */
  minReturnDuration?: number
}

export const returnAllSiteConfig = () => get<SearchTab[]>('search/returnAllSiteConfig')
