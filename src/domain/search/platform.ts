import { normalizeSiteValue } from '../sites/siteList'

const FILTER_PLATFORM_ALIAS_MAP: Partial<Record<string, string>> = { YAHOO: 'YAHOO-AUCTIONS', SELF_OPERATED: 'SELFSTORE' }

/** A site's key in the tables, however it was spelt. */
export function normalizeFilterPlatform(site?: string): string {
  const key = normalizeSiteValue(site)
  return FILTER_PLATFORM_ALIAS_MAP[key] ?? key
}

/** These sites share one choice of "on sale only", which outlives a restart. */
export const supportsSelloutFilter = (site: string) => ['mercari', 'PAYPAY', 'ZOZOTOWN', 'ANIMATE', 'BUNJANG'].includes(site)
