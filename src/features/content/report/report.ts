/*
 * Turns a user's complaint about a product or its seller into the report that the service takes.
 * The site is normalized first, and the merchant's id is then looked up under that spelling.
 */
import type { UserReport } from '@/api/reports'
import type { ReportedGoods } from '@/domain/goods/reported'
import { isMercariShopsId } from '@/domain/links/marketLink'
import { normalizeSiteValue } from '@/domain/sites/siteList'

/** The service knows each by its place. */
export const reasons = ['reactionary', 'violence', 'pornographic', 'transmitVirus', 'swindle', 'gamble', 'politicalSensitivity', 'else'] as const

/** The same; shops that sell only their own goods have no merchant to report. */
export function targetsOf({ sellerOBJ }: ReportedGoods, site: string, isTempBasedSite: boolean): ('product' | 'merchant')[] {
  const hasMerchant = sellerOBJ && !isTempBasedSite && !['ZOZOTOWN', 'SURUGA'].includes(normalizeSiteValue(site))
  return hasMerchant ? ['product', 'merchant'] : ['product']
}

function aboutMerchant({ onlyid, sellerOBJ, sellerAvatar }: ReportedGoods, site: string) {
  const { id, shopId, sellerId, sellerHref, sellerName, name } = sellerOBJ || {}
  // The keys need the normalized site, as reportOf passes it. A site without an entry, or whose
  // entry is undefined, falls back to id: PAYPAY with id "id" and sellerId "own" gives "id".
  const idsBySite: Partial<Record<string, string>> = { RAKUMA: sellerId, MERCARI: isMercariShopsId(onlyid) ? id ?? shopId : id }
  return { sellerId: idsBySite[site] ?? id, sellerUrl: sellerHref ?? '', sellerInfo: { name: sellerName || name, image: sellerAvatar } }
}

/**
 * An empty id or URL falls back to onlyid too, which ?? would not do.
 */
const aboutProduct = ({ onlyid, externalProductId, externalProductUrl, storeName, image, content }: ReportedGoods) => ({
  externalProductId: externalProductId || onlyid,
  externalProductUrl: externalProductUrl || onlyid,
  externalProductInfo: { name: storeName, image, info: content },
})

export function reportOf(form: Pick<UserReport, 'reportTarget' | 'reportType' | 'reportDescription'>, goods: ReportedGoods, site: string): UserReport {
  const originSite = normalizeSiteValue(site)
  // The target 0 is the place of "product" in targetsOf; any other value makes a merchant report.
  return { ...form, originSite, reportBy: 0, ...form.reportTarget === 0 ? aboutProduct(goods) : aboutMerchant(goods, originSite) }
}
