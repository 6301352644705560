/*
 * Turns a wanted product into the query of a detail call and sends it, either to the one external
 * call or to the market of its site.
 */
import type { ProductQuery } from '@/api/productDetails'
import type { Wanted } from '@/domain/goods/goods'
import type { GoodsRecord } from '@/domain/goods/read'
import { marketOf } from '@/api/markets'
import { getExternalProductDetailV2 } from '@/api/productDetails'
import { isMercariShopsId, mercariAddress } from '@/domain/links/marketLink'
import { isSameSite, normalizeSiteValue } from '@/domain/sites/siteList'
import { siteTraits } from '@/domain/sites/traits'
import { useSetting } from '@/store/setting'

export function buildRequestParams({ id, site }: Wanted, type: string): ProductQuery {
  const key = normalizeSiteValue(site)
  // A site without traits goes by its normalized key, and `url` and `itemType` stay empty for all
  // sites but MERCARI.
  const query = { id, type, originSite: siteTraits[key]?.recordName ?? key, url: '', itemType: '' }
  return key === 'MERCARI' ? { ...query, url: mercariAddress(id), itemType: isMercariShopsId(id) ? 'shop' : 'mercari' } : query
}

/** Asks for a product by its site's own call. */
export function getGoodsDetailsOld({ id, site }: Wanted, type: string, orderNo = ''): Promise<GoodsRecord> {
  const { originSite: _, ...query } = buildRequestParams({ id, site }, type)
  if (isSameSite(site, 'MERCARI') && !useSetting().riskSwitch)
    return getExternalProductDetailV2(query)
  // The market gets the site as it was given, not the record name, which was taken out of the
  // query above.
  return marketOf(site).detail({ ...query, originSite: site, orderNo })
}
