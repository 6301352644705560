/*
 * Reads a site's name from a navigation target and makes that site current if the list knows it.
 */
import type { Target } from './uigo'
import { findSiteByValue } from '@/domain/sites/siteList'
import { useApp } from '@/store/app'

function siteOf(target: Target): unknown {
  if (typeof target === 'number')
    return undefined
  const { path, data }: Exclude<Target, string | number> = typeof target === 'string' ? { path: target } : target
  // `data` wins over the address; from '/a/b?id=1&siteValue=paypay' the pattern takes 'paypay', up
  // to the next "&" or "#".
  return data?.siteValue ?? path?.match(/[?&]siteValue=([^&#]*)/)?.[1]
}

/** An address that names a site makes it the current one. */
export function syncSiteValueFromUrl(target: Target) {
  const app = useApp()
  const site = findSiteByValue(app.siteData, siteOf(target))
  if (site)
    app.setSiteValue(site.value)
}
