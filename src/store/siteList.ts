import type { SiteRecord } from '@/domain/sites/site'
import { getOriginSiteData } from '@/api/sites'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { keptSites, parseSiteData } from '@/domain/sites/siteList'
import { sharedCall } from '@/utils/sharedCall'
import { useApp } from './app'

const call = sharedCall(getOriginSiteData)

function takeOver(answer: SiteRecord[]) {
  const sites = parseSiteData<SiteRecord>(answer)
  // Without any site nothing could be bought, or even searched for.
  if (sites.length === 0)
    throw new Error('The service told no sites')
  safeSetStorageSync('Zorvik_origin_site_list_cache', { data: sites, timestamp: Date.now() })
  useApp().setRawSiteData(sites)
}

/**
 * The sites that the user is told of. The service is asked when nothing good is at hand, or in any case with
 * `forceRequest`; when it doesn't answer, an older list will do.
 */
export async function fetchOriginSiteList({ forceRequest = false } = {}): Promise<SiteRecord[]> {
  const app = useApp()
  const kept = keptSites<SiteRecord>(getStorageSync('Zorvik_origin_site_list_cache'), Date.now())
  const isKnown = app.siteDataReady || kept !== null
  if (forceRequest || !isKnown || kept?.isFresh === false) {
    try {
      await call.make(takeOver, { anew: forceRequest })
      return app.siteData
    }
    catch (error) {
      if (!isKnown)
        throw error
    }
  }
  if (!app.siteDataReady && kept)
    app.setRawSiteData(kept.sites)
  return app.siteData
}

/** For the start of the client; `siteDataStatus` tells how it goes. */
export async function loadSiteData() {
  const app = useApp()
  app.siteDataStatus = 'loading'
  try {
    await fetchOriginSiteList({ forceRequest: true })
    app.siteDataStatus = 'ready'
  }
  catch (error) {
    app.siteDataStatus = 'error'
    throw error
  }
}
