import type { ListedProduct } from '@/domain/product/product'
import { pointReport } from '../pointReport'
import { getCurrentPageOptions, getPreviousRoute } from '../route'
import { categoryFunnel } from './category'
import { homeFunnel, resolveHomeEntryFromRoute, setHomeEntryContext } from './home'

/** A site's own list of goods opens: a step for those who picked the site on the sites tab or on the home page. */
export function reportSiteList(site: string) {
  const { gsChain } = getCurrentPageOptions()
  const params = { 所属站点: site, 来源页面: getPreviousRoute() }
  if (categoryFunnel.isSource(gsChain) && categoryFunnel.resolveEntry(gsChain) !== 'help')
    categoryFunnel.track('categorySiteListPageView', params)
  else if (homeFunnel.resolveEntry(gsChain) === 'gang')
    homeFunnel.track('categorySiteListPageView', params)
  pointReport.event('category_site_list_page_view', params)
}

/** A product is opened from there: a step for those to whom the home page recommended the site. */
export function reportSiteListClick({ id, externalId, externalProductId, originSite }: ListedProduct, site: string, homeCategoryName?: string | null) {
  if (resolveHomeEntryFromRoute() !== 'site')
    return
  setHomeEntryContext('site')
  homeFunnel.track('homeSiteProductClick', {
    商品ID: id || externalId || externalProductId,
    所属站点: originSite || site,
    home_category: homeCategoryName || '首页',
  })
}
