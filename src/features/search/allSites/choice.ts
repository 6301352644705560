import type { Sort } from './askSite'
import type { SearchTab } from '@/api/sites'
import { isSameSite } from '@/domain/sites/siteList'

/** A tab, and one of its sites or all of them. */
export interface Scope { tab: number, site: number }

export const ALL_SITES = -1
export const RECOMMENDED = 0
export const BY_PRICE = 3
export const unsorted: Sort = { selectindex: -1, pricesort: 0 }

/** A tab opens on all its sites, unless it has only one. */
export const wholeTab = (tabs: SearchTab[], tab: number): Scope => ({ tab, site: tabs[tab]?.siteCateList.length === 1 ? 0 : ALL_SITES })

/** Where the page opens: on the wanted site, in the last tab that has it. */
export function firstScope(tabs: SearchTab[], defaultSite?: string): Scope {
  const places = tabs.map(({ siteCateList }, tab) => ({ tab, site: siteCateList.findIndex(({ originSite }) => isSameSite(originSite, defaultSite)) }))
  return places.filter(({ site }) => site >= 0).at(-1) ?? wholeTab(tabs, 0)
}

export const sitesIn = (tabs: SearchTab[], { tab, site }: Scope) =>
  (tabs[tab]?.siteCateList ?? []).filter((_, place) => site === ALL_SITES || place === site)

/** The price begins ascending, and turns round with each further tap. */
export const sortAfterTap = ({ pricesort }: Sort, selectindex: number): Sort =>
  ({ selectindex, pricesort: selectindex !== BY_PRICE ? 0 : pricesort === 1 ? 2 : 1 })

const sitesWithoutRecommendation = ['ANIMATE', 'SURUGA', 'SELFSTORE', 'AMNIBUS', 'LASHINBANG', 'BANDAI']

export const recommends = (site?: string) => !sitesWithoutRecommendation.some(other => isSameSite(other, site))
