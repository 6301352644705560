/*
 * Supplies the site groups for entering sites and for buying through the agent. The first are
 * built from the shared site list on each call; the second are kept in storage for 300 seconds,
 * and a forced request passes over that copy.
 */
import type { HelpSite, SiteCategoryGroup } from '@/domain/sites/siteCategories'
import { checkOriginSiteList } from '@/api/purchasingAgent'
import { appCache, getStorageSync } from '@/config/storage'
import { buildHelpSiteCategory, buildSelfSiteCategory } from '@/domain/sites/siteCategories'
import { parseJson } from '@/utils/json'
import { fetchOriginSiteList } from './siteList'

/** In seconds. */
const helpSitesLifetime = 5 * 60

/** The sites that the user can enter. */
export const getSelfSiteCategory = async (options?: { forceRequest?: boolean }) => buildSelfSiteCategory(await fetchOriginSiteList(options))

/** The sites that the agent buys from. */
export async function getHelpSiteCategory({ forceRequest = false } = {}): Promise<SiteCategoryGroup<HelpSite>[]> {
  const kept = !forceRequest && appCache.has('helpSiteData') && parseJson(getStorageSync('helpSiteData'))
  // A damaged copy falls through to a new request; an empty list counts as kept.
  if (Array.isArray(kept))
    return kept
  // If this rejects, the caller gets the error and nothing is written.
  const groups = buildHelpSiteCategory(await checkOriginSiteList())
  appCache.set('helpSiteData', groups, helpSitesLifetime)
  return groups
}
