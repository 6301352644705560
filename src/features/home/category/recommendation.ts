import type { HomeCategory } from '@/domain/home/home'
import type { SiteRecord } from '@/domain/sites/site'
import { findSiteByValue } from '@/domain/sites/siteList'

export type Recommendation = NonNullable<HomeCategory['recommendList']>[number]

/** The chain of everything that a category shows. */
export const chainOfCategory = (categoryId: HomeCategory['categoryId']) => `recommend_${categoryId}`

/**
 * What the site chooser is asked for when a recommendation is tapped. A search word without a site is looked up on the
 * current one; anything else without a site has an empty one, which opens nothing.
 */
export function choiceFor(item: Recommendation, category: HomeCategory, sites: SiteRecord[], currentSite: string) {
  const isKeyword = item.type === 'keyword'
  const value = item.siteInfo?.value || (isKeyword ? currentSite : '')
  // The item has the site as it was when the staff chose it; the site list knows whether it is open today.
  const siteItem: SiteRecord = { ...item.siteInfo, value, ...findSiteByValue(sites, value) }
  return {
    siteItem,
    queryParams: {
      siteValue: siteItem.value,
      fromChain: `${chainOfCategory(category.categoryId)}__${item.name ?? ''}`,
      ...isKeyword && { keyword: item.keyword || item.name },
      gsChain: isKeyword ? 'home_keyword' : 'home_site',
    },
    reportInfo: { reportEvent: `首页【${category.categoryName}】推荐项点击`, reportValue: item.name },
  }
}
