import { appCache, getStorageSync } from '@/config/storage'
import { freshSites, validSiteValue } from '@/domain/siteList'

interface SiteState { currentSiteValue: string, siteData: { value: string }[], rawSiteData: { value: string }[] }

/** The site list of the last run, so that a quick restart shows it before the service answers; null when it is too old. */
export const getCachedSiteDataSync = () => freshSites(getStorageSync('Zorvik_origin_site_list_cache'), Date.now())

/** Makes sure that the current site is one that exists, and remembers it. */
export function syncCurrentSiteState(state: SiteState) {
  if (state.siteData.length > 0)
    state.currentSiteValue = validSiteValue(state.currentSiteValue, state.siteData, state.rawSiteData)
  if (state.currentSiteValue)
    appCache.set('SiteValue', state.currentSiteValue)
  else
    appCache.clear('SiteValue')
}
