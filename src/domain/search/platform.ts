import type { SiteCode } from '../sites/site'
import { normalizeSiteValue } from '../sites/siteList'

const FILTER_PLATFORM_ALIAS_MAP: Partial<Record<SiteCode, SiteCode>> = { YAHOO: 'YAHOO-AUCTIONS', SELF_OPERATED: 'SELFSTORE' }

/** A site's code in the tables, however it was spelt. */
export function normalizeFilterPlatform(site?: string): SiteCode {
  const key = normalizeSiteValue(site)
  return FILTER_PLATFORM_ALIAS_MAP[key] ?? key
}

/** These sites share one choice of "on sale only", which outlives a restart. */
export const supportsSelloutFilter = (site: string) => ['MERCARI', 'PAYPAY', 'ZOZOTOWN', 'ANIMATE', 'BUNJANG'].includes(normalizeSiteValue(site))
