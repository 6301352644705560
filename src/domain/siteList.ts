import { parseJson } from '@/utils/json'

/** Of a site, its key is all that is needed to find it. */
interface Site { value: string }

const snapshotLifetime = 30 * 60_000

/** Site keys are the same in any case and with blanks around them. */
export const normalizeSiteValue = (value: unknown) => String(value ?? '').trim().toUpperCase()

/** A site list, given as it is or as JSON text; anything else is an empty one. */
export function parseSiteData<S extends Site>(data: unknown): S[] {
  const list = parseJson(data)
  return Array.isArray(list) ? list : []
}

export const getSiteValueByIndex = (sites: Site[], index: number) => (sites[index] ?? sites[0])?.value ?? ''

export function findSiteByValue<S extends Site>(sites: S[], value: unknown): S | null {
  const key = normalizeSiteValue(value)
  return (key && sites.find(site => normalizeSiteValue(site.value) === key)) || null
}

/**
 * The site that is current when `value` was: itself in the spelling of the lists, even when it is only in the
 * unfiltered one, else the first site shown.
 */
export const validSiteValue = (value: string, shown: Site[], all: Site[]) =>
  (findSiteByValue(shown, value) ?? findSiteByValue(all, value) ?? shown[0]).value

/** The stored list of the last run while it is still good, at most half an hour; null when it isn't. */
export function freshSites<S extends Site>(stored: unknown, now: number): S[] | null {
  const { data, timestamp } = new Object(parseJson(stored)) as { data?: unknown, timestamp?: unknown }
  const sites = parseSiteData<S>(data)
  return sites.length > 0 && now - Number(timestamp) <= snapshotLifetime ? sites : null
}

const logo = '/static/sites/mercari.svg'

/** The one site that is known before the service told any. */
export const defaultSites = (headText: string, introduce: string) => [{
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
