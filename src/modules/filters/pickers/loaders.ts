/*
 * Loads the brands, colours and shops that search filters offer and turns each site's answer into
 * entries by a normalizer. For brands and colours, ask picks the site's call from a table. Colours
 * and whole shop lists also pass through kept, which holds them in storage for three days; brands
 * and shop searches don't.
 */
import type { Entry } from '@/domain/search/filters'
import type { BySite } from '@/domain/sites/site'
import * as api from '@/api/searchFilters'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { normalizeBrandData, normalizeColorData, normalizeShopData } from '@/domain/search/pickerEntries'
import { isSameSite, normalizeSiteValue } from '@/domain/sites/siteList'

/**
 * The argument is the filter's key. The answer stays unknown because its shape differs by site,
 * and the normalizers deal with that.
 */
type Call = (key: string) => Promise<unknown>

/** Their searches have no such filter. */
export type WithoutBrands = 'YAHOO-AUCTIONS' | 'RAKUTEN' | 'SURUGA' | 'SELFSTORE' | 'BUNJANG' | 'MAGI' | 'AMAZON'
export type WithoutColors = WithoutBrands | 'RAKUMA' | 'ANIMATE'

/**
 * The keys are normalized site values, since ask looks them up that way. YAHOO_FLEA needs no
 * entry, as ask sends it to PAYPAY.
 */
const brandCalls: BySite<Call, WithoutBrands> = {
  MERCARI: async () => (await api.getBrandsList({ type: 'BRAND' }))?.brands,
  ZOZOTOWN: async () => (await api.getBrandData())?.brandList,
  PAYPAY: api.getPaypayBrands,
  RAKUMA: api.rakuBrandData,
  // Any key other than "cartoon" asks for the artists.
  ANIMATE: key => api.getAnimateTitleAndArtist({ parentId: key === 'cartoon' ? 'json_sakuhin' : 'json_artist' }),
}

const colorCalls: BySite<Call, WithoutColors> = {
  MERCARI: async () => (await api.getBrandsList({ type: 'COLOR' }))?.colors,
  ZOZOTOWN: api.getColorData,
  // The colours are one spec among several, recognised by its Chinese name; if it is absent the
  // result is undefined.
  PAYPAY: async () => (await api.getPaypaySpecs())?.find(({ nameCn }) => nameCn === '颜色')?.specRefs,
}

/** Nothing on a site that has no such list. */
const ask = async (calls: Partial<Record<string, Call>>, site: string, key = '') => calls[isSameSite(site, 'YAHOO_FLEA') ? 'PAYPAY' : normalizeSiteValue(site)]?.(key)

const threeDays = 3 * 24 * 60 * 60 * 1000

/** A list that seldom changes, from storage while it is fresh. */
async function kept(key: `${string}_ColorList` | `${string}_ShopList`, fetch: () => Promise<unknown>): Promise<unknown> {
  // A function, so that the expiries are read again after the fetch: another list may have been
  // stored meanwhile, and writing back an older copy would lose its expiry.
  const expiries = (): Record<string, number | null> => getStorageSync('threeDayTimestamp') || {}
  const stored = getStorageSync(key)
  // An empty list, or one without an expiry, counts as stale and is fetched again.
  if (stored?.length && (expiries()[key] ?? 0) > Date.now())
    return stored
  const list = await fetch()
  // The expiry is written only once the list is stored, or an old list would pass as fresh. An
  // answer that isn't an array is returned but not kept.
  if (Array.isArray(list) && safeSetStorageSync(key, list))
    safeSetStorageSync('threeDayTimestamp', { ...expiries(), [key]: Date.now() + threeDays })
  return list
}

/** `key` is that of the filter: Animate has voice actors and titles in place of brands. */
export const loadBrands = async (site: string, key: string) => normalizeBrandData(await ask(brandCalls, site, key))

/**
 * Storage holds the raw answer, which is normalized on each read, so a change to the normalizer
 * also reaches lists stored earlier.
 */
export const loadColors = async (site: string): Promise<Entry[]> => normalizeColorData(await kept(`${site}_ColorList`, () => ask(colorCalls, site)))

export const loadShops = async (site: string): Promise<Entry[]> =>
  normalizeShopData(await kept(`${site}_ShopList`, () => isSameSite(site, 'SURUGA') ? api.getSurugaShopList() : api.getShopList(site)))

/**
 * Goes to the service directly, since the result depends on the keyword and kept has one slot per
 * site.
 */
export async function searchShops(site: string, keyword: string): Promise<Entry[]> {
  const search = isSameSite(site, 'SURUGA') ? api.getSurugaShopSearch : api.getShopSearch
  return normalizeShopData(await search({ keyword, originSite: site }))
}
