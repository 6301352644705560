import type { ListedProduct } from '../product/product'
import type { SiteCode, SiteRecord } from '../sites/site'
import { findSiteByValue, normalizeSiteValue } from '../sites/siteList'

interface GoodsPage {
  kind: 'built in' | 'own site' | 'mercari'
  path: string
  data: Record<string, string | number | undefined>
}

export const detailsPage = '/subPackages/pagesOther/goods_details/index'
export const templatePage = '/subPackages/pagesOther/goods_details/template'

/** Their goods are shown by rules of their own. */
const sitesWithOwnRules: SiteCode[] = ['YAHOO-AUCTIONS', 'SELFSTORE', 'ANIMATE', 'RAKUTEN', 'SURUGA', 'PAYPAY', 'RAKUMA', 'ZOZOTOWN']

function productId(key: SiteCode, { id, url, href, externalId, externalProductId, externalUrl, externalProductUrl }: ListedProduct) {
  if (key === 'SELFSTORE')
    return id
  return key === 'ZOZOTOWN'
    ? url || externalUrl || href || externalProductUrl || id
    : externalId || externalProductId || externalUrl || id
}

/**
 * The page that shows a product of a list. Products that don't tell their site are of the current one. The address
 * always names the site, so that it can be copied and reloaded.
 */
export function goodsPageOf(product: ListedProduct, sites: SiteRecord[], currentSite: Partial<SiteRecord>): GoodsPage {
  const siteValue = product.originSite || currentSite.value || ''
  const key = normalizeSiteValue(siteValue)
  const { isTempSite } = findSiteByValue(sites, key) ?? currentSite
  const data = { id: productId(key, product), img: product.image, siteValue }
  if (isTempSite)
    return { kind: 'own site', path: templatePage, data }
  if (key === 'SELFSTORE')
    return { kind: 'built in', path: detailsPage, data: { ...data, spu: product.externalId } }
  if (sitesWithOwnRules.includes(key))
    return { kind: 'built in', path: detailsPage, data }
  return { kind: key === 'MERCARI' ? 'mercari' : 'own site', path: detailsPage, data }
}
