/*
 * Loads the entries of the brand, voice actor, title and colour pickers, from storage while they
 * are fresh and otherwise from the service. `loadGroups` and `loadColors` take the same path: find
 * the source of the site, drop what has expired, return what is stored if it is usable, or else
 * fetch, store and set the expiry. That expiry is one per site, in a record shared with other
 * pickers, so it must be written without losing the rest.
 */
import type { OptionListKey } from '@/config/storageKeys'
import type { Entry } from '@/domain/search/filters'
import type { EntryGroups } from '@/domain/search/olderLists'
import type { BySite } from '@/domain/sites/site'
import type { WithoutBrands, WithoutColors } from '@/modules/filters/pickers/loaders'
import * as api from '@/api/searchFilters'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { INDEX_LETTERS, normalizeBrandData, normalizeColorData } from '@/domain/search/pickerEntries'
import { normalizeSiteValue } from '@/domain/sites/siteList'
import { isRecord } from '@/utils/isRecord'

interface GroupSource {
  /** Several share the groups among them, as `parts` says. */
  keys: OptionListKey[]
  fetch: () => Promise<EntryGroups>
}

/** Mercari's brands are too many for one storage entry. */
const parts = [/^[A-G]/, /^[H-Q]/, /^[R-Z]/, /^#/]

const grouped = (data: unknown): EntryGroups => Object.fromEntries(normalizeBrandData(data))

/**
 * Groups by the `alphabet` of each brand and leaves out letters that have none. A brand without
 * `brandFileName` goes by its `brandName`.
 */
async function zozotownBrands(): Promise<EntryGroups> {
  const brands = (await api.getBrandData())?.brandList ?? []
  const under = (letter: string) => brands
    .filter(({ alphabet }) => alphabet === letter)
    .map(({ brandId, brandName, brandFileName }) => ({ id: brandId, subname: brandName, name: brandFileName ?? brandName }))
  return Object.fromEntries(['#', ...INDEX_LETTERS].map(letter => [letter, under(letter)] as const).filter(([, entries]) => entries.length > 0))
}

/**
 * This answer comes grouped by letter already, so only the entries are reshaped before they are
 * normalized. No answer at all counts as no groups.
 */
async function rakumaBrands(): Promise<EntryGroups> {
  const entryOf = ({ href, brandAlphabetName, brandKatakanaName }: api.RakumaBrand) => ({ id: href, subname: brandAlphabetName, name: brandKatakanaName })
  return grouped(Object.fromEntries(Object.entries(await api.rakuBrandData() ?? {}).map(([letter, brands]) => [letter, brands.map(entryOf)])))
}

const animateSource = (key: OptionListKey, parentId: 'json_artist' | 'json_sakuhin'): GroupSource =>
  ({ keys: [key], fetch: async () => grouped(await api.getAnimateTitleAndArtist({ parentId })) })

/** By site, and by the key of the filter. */
const groupSources: BySite<Record<string, GroupSource>, WithoutBrands> = {
  MERCARI: {
    brand: {
      keys: ['mercariBrand1', 'mercariBrand2', 'mercariBrand3', 'mercariBrand4'],
      fetch: async () => grouped((await api.getBrandsList({ type: 'BRAND' }))?.brands),
    },
  },
  ZOZOTOWN: { brand: { keys: ['ZOZOTOWNBrand'], fetch: zozotownBrands } },
  PAYPAY: { brand: { keys: ['PAYPAYBrands'], fetch: async () => grouped(await api.getPaypayBrands()) } },
  RAKUMA: { brand: { keys: ['RAKUMABrand'], fetch: rakumaBrands } },
  ANIMATE: { voiceActor: animateSource('ANIMATEvoiceActor', 'json_artist'), cartoon: animateSource('ANIMATEcartoon', 'json_sakuhin') },
}

/**
 * Colours are one flat list for each site and need a single key. For PAYPAY they are taken from
 * the last of the specs.
 */
const colorSources: BySite<{ key: OptionListKey, fetch: () => Promise<unknown> }, WithoutColors> = {
  MERCARI: { key: 'mercariColorList', fetch: async () => (await api.getBrandsList({ type: 'COLOR' }))?.colors },
  ZOZOTOWN: { key: 'ZOZOTOWNColorList', fetch: () => api.getColorData() },
  PAYPAY: { key: 'PAYPAYColor', fetch: async () => (await api.getPaypaySpecs())?.at(-1)?.specRefs },
}

const threeDays = 3 * 24 * 60 * 60 * 1000

const expiries = (): Record<string, number | null> => getStorageSync('threeDayTimestamp') || {}

/** The pickers of the search have their entries in the same record. */
const setExpiry = (site: string, time: number | null) => safeSetStorageSync('threeDayTimestamp', { ...expiries(), [site]: time })

/** All lists of a site expire together. */
function dropExpired(site: string) {
  const expiry = expiries()[site]
  // A site without an expiry is left alone. After a drop the expiry is null, which counts as 0 and
  // so as past: if the fetch that follows fails, the next load drops the lists again, until one
  // succeeds and sets a new time.
  if (expiry === undefined || Date.now() <= (expiry ?? 0))
    return
  // Takes in the groups of all filters and the colours, because the one expiry stands for them
  // together.
  const colorKey = colorSources[normalizeSiteValue(site)]?.key
  const keys = [...Object.values(groupSources[normalizeSiteValue(site)] ?? {}).flatMap(({ keys }) => keys), ...colorKey ? [colorKey] : []]
  keys.forEach(key => removeStorageSync(key))
  setExpiry(site, null)
}

/** Brands, voice actors or titles, from storage for three days. */
export async function loadGroups(site: string, filter: string): Promise<EntryGroups> {
  const source = groupSources[normalizeSiteValue(site)]?.[filter]
  if (!source)
    return {}
  dropExpired(site)
  // `Object.assign` skips missing parts, so the merged groups may have gaps; they count only if
  // each key held a record. Reading the keys in their order also keeps the letters in order.
  const stored = source.keys.map(key => getStorageSync(key))
  const kept: EntryGroups = Object.assign({}, ...stored)
  // A full storage may have taken only some of the parts.
  if (stored.every(isRecord) && Object.keys(kept).length > 0)
    return kept

  // A failure rejects here, before anything is stored or the expiry is set, so a later call asks
  // again.
  const groups = await source.fetch()
  // Keys and `parts` are matched by position, so a source with several keys needs one for each
  // part, in the same order. With the groups A, Z and #, the first key gets A, the third Z and the
  // fourth #. The second gets an empty object, which still counts as a record when read back.
  const part = (place: number) => Object.fromEntries(Object.entries(groups).filter(([letter]) => parts[place].test(letter)))
  source.keys.forEach((key, place) => safeSetStorageSync(key, source.keys.length > 1 ? part(place) : groups))
  setExpiry(site, Date.now() + threeDays)
  return groups
}

export async function loadColors(site: string): Promise<Entry[]> {
  const source = colorSources[normalizeSiteValue(site)]
  if (!source)
    return []
  dropExpired(site)
  // An empty list is not taken as an answer, so a site that gave no colours is asked again next
  // time.
  const kept = normalizeColorData(getStorageSync(source.key))
  if (kept.length > 0)
    return kept

  // Stored in normalized form and normalized once more when read, so `normalizeColorData` has to
  // accept its own result.
  const colors = normalizeColorData(await source.fetch())
  safeSetStorageSync(source.key, colors)
  setExpiry(site, Date.now() + threeDays)
  return colors
}
