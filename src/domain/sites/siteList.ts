import type { UserInfo } from '../account/user'
import type { BuiltInSite, SiteCode, SiteRecord } from './site'
import { parseJson } from '@/utils/json'

/** Of a site, its key is all that is needed to find it. */
interface Site { value: string }

const snapshotLifetime = 30 * 60_000

export const normalizeSiteValue = (value: unknown) => String(value ?? '').trim().toUpperCase() as SiteCode

/** Site keys are the same in any case and with blanks around them. */
export const isSameSite = (one: unknown, other: unknown) => normalizeSiteValue(one) === normalizeSiteValue(other)

/** A few rules are only for a site in the very spelling of the site list. */
export const isExactSite = (value: unknown, site: BuiltInSite | 'purchaseAgent') => value === site

/** A site list, given as it is or as JSON text; anything else is an empty one. */
export function parseSiteData<S extends Site>(data: unknown): S[] {
  const list = parseJson(data)
  return Array.isArray(list) ? list.filter(site => site?.value) : []
}

export const getSiteValueByIndex = (sites: Site[], index: number) => (sites[index] ?? sites[0])?.value ?? ''

export function findSiteByValue<S extends Site>(sites: readonly S[], value: unknown): S | null {
  const key = normalizeSiteValue(value)
  return (key && sites.find(site => normalizeSiteValue(site.value) === key)) || null
}

/** The purchasing agent stands among the sites, but buys everywhere and can't be searched. */
export const isAgentSite = (value: unknown) => isSameSite(value, 'purchaseAgent')

/**
 * The site that is current when `value` was: itself in the spelling of the lists, even when it is only in the
 * unfiltered one, else the first site shown that can be searched.
 */
export function validSiteValue(value: string, shown: Site[], all: Site[]): string {
  const known = isAgentSite(value) ? null : findSiteByValue(shown, value) ?? findSiteByValue(all, value)
  return (known ?? shown.find(site => !isAgentSite(site.value)) ?? shown[0]).value
}

/** The site list that an earlier run or load left in storage, and whether it is still good; null when there is none. */
export function keptSites<S extends Site>(stored: unknown, now: number): { sites: S[], isFresh: boolean } | null {
  const kept = parseJson(stored)
  const { data = kept, timestamp } = new Object(kept) as { data?: unknown, timestamp?: unknown }
  const sites = parseSiteData<S>(data)
  return sites.length > 0 ? { sites, isFresh: now - Number(timestamp) <= snapshotLifetime } : null
}

/** Who looks at the sites. */
export interface Visitor { isLogin: boolean, userInfo: Partial<UserInfo>, appPlatform: string }

/** The Korean market is only for users whose parcels can come from there. */
const shouldHideLightningMarket = ({ isLogin, userInfo }: Omit<Visitor, 'appPlatform'>) => !isLogin || userInfo.transferType === 1

/** The sites that this visitor is told of; hidden ones stay in the list. */
export function normalizeOriginSiteList(sites: SiteRecord[], visitor: Visitor): SiteRecord[] {
  const shown = shouldHideLightningMarket(visitor) ? sites.filter(({ value }) => !isSameSite(value, 'BUNJANG')) : sites
  return visitor.appPlatform === 'ios_cn'
    ? shown.map(site => isExactSite(site.value, 'YAHOO-AUCTIONS') ? { ...site, isHide: false } : site)
    : shown
}

const logo = '/static/sites/mercari.svg'

/** The one site that is known before the service told any. */
export const defaultSites = (headText: string, introduce: string): SiteRecord[] => [{
  headText,
  introduce,
  value: 'mercari',
  Text: 'mercari',
  leftColor: '#fe7271',
  rightColor: '#ffbdbe',
  color: '#000',
  headImage: logo,
  shoppingCartImg: logo,
  indexSiteImg: logo,
}]
