/*
 * Turns a cart line or shop into what is needed to open its product's or seller's page. Site names
 * are normalized before the lists here are searched, while a template site's own record picks the
 * product page and decides whether sellers have one. A product without a page gives undefined, a
 * seller without one an empty string.
 */
import type { SiteRecord } from '../sites/site'
import type { CartLine, CartShop } from './cart'
import { parseJson } from '@/utils/json'
import { detailsPage, templatePage } from '../links/goodsPage'
import { marketHosts } from '../links/marketHosts'
import { findSiteByValue, isExactSite, isSameSite, normalizeSiteValue } from '../sites/siteList'
import { isNewCartSite } from '../sites/traits'
import { isDisabledDetailGoods } from './lineRules'

/** What the product's own page knows it by. */
export function getDetailId({ originSite, externalProductId, externalProductUrl, externalId, productId }: CartLine): string {
  const site = normalizeSiteValue(originSite)
  const preferred = site === 'SELFSTORE' ? productId : ['ZOZOTOWN', 'RAKUTEN'].includes(site) && externalProductUrl
  // A 0 or empty value falls through to the next: a SELFSTORE line with productId 0 and
  // externalProductId "A1" gives "A1".
  return String(preferred || externalProductId || externalId || productId || externalProductUrl || '')
}

/** The page of a line's product; none when that is gone. */
export function buildCartGoodsDetailNavigation(line: CartLine, sites: SiteRecord[]) {
  const id = getDetailId(line)
  // A sold-out line with status 0 keeps its page; a deleted one doesn't.
  if (!id || isDisabledDetailGoods(line))
    return undefined
  const site = findSiteByValue(sites, line.originSite)
  const img = site?.isTempSite || isNewCartSite(line.originSite) ? undefined : line.image
  return { path: site?.isTempSite ? templatePage : detailsPage, data: { id, img, siteValue: site?.value ?? line.originSite, gsChain: 'cart_detail' } }
}

const SELLER_DETAIL_SITES = ['MERCARI', 'RAKUMA', 'YAHOO-AUCTIONS', 'RAKUTEN', 'PAYPAY']
const HIDE_SELLER_NAME_SITES = ['ANIMATE', 'SELFSTORE']

export const shouldShowCartSellerName = ({ sellerName, sellerId, originSite }: CartShop) =>
  Boolean(sellerName) && sellerId !== 'default' && !HIDE_SELLER_NAME_SITES.includes(normalizeSiteValue(originSite))

function hasSellerPages({ originSite }: CartShop, site: SiteRecord | null): boolean {
  // A template site answers by its own switch alone, before any name is looked at; without a
  // parsed module it has no seller pages.
  if (site?.isTempSite)
    return Boolean((parseJson(site.sellerModule) as { sellerInfoSwitch?: boolean } | undefined)?.sellerInfoSwitch)
  // Shops that spell the site in lower case have none.
  if (isExactSite(originSite, 'mercari'))
    return false
  return SELLER_DETAIL_SITES.includes(normalizeSiteValue(originSite)) || isNewCartSite(originSite)
}

/** What the seller's page knows the shop by; empty when it has no such page. */
export function getCartSellerDetailId(shop: CartShop, site: SiteRecord | null): string {
  const { sellerId, originSite } = shop
  if (!sellerId || sellerId === 'default' || !hasSellerPages(shop, site))
    return ''
  // For RAKUMA the id is the shop's whole URL, elsewhere the bare sellerId as text.
  return isSameSite(originSite, 'RAKUMA') ? `https://${marketHosts.rakuma}/shop/${sellerId}` : String(sellerId)
}
