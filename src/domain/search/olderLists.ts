import type { Category } from '../sites/category'
import type { BySite } from '../sites/site'
import type { Entry } from './filters'
import { extractAmazonInfo, extractOlderMercariId, isAmazonId, isMixedCode, matchesRuleToDetail, safeDecodeURIComponent } from '../links/goodsIds'
import { marketHosts } from '../links/marketHosts'
import { findByLinkedId } from '../sites/category'
import { isSameSite, normalizeSiteValue } from '../sites/siteList'
import { categoryEntry, holds } from './pickerEntries'

// The rules by which the two older goods lists differ from the search.

/** The product that a search text names. */
export interface NamedGoods {
  id: string
  needsLogin?: boolean
  /** Its page takes the place of the list. */
  replacesPage?: boolean
}

const isAt = (text: string, host: string) => text.startsWith(`https://${host}`) || text.startsWith(`https://www.${host}`)

/** On these sites the whole text is the id. */
const wholeTextRules: BySite<(text: string) => boolean, 'mercari' | 'SELFSTORE' | 'BUNJANG' | 'AMAZON'> = {
  'RAKUMA': text => isMixedCode(text, 32),
  'PAYPAY': text => /^[a-z]\d{6,14}$/i.test(text),
  'YAHOO-AUCTIONS': text => /^[a-z\d]\d{6,14}$/i.test(text),
  'ANIMATE': text => /^\d{7}$/.test(text),
  'MAGI': text => text.startsWith('https://') || /^\d{6,12}$/.test(text),
  'ZOZOTOWN': text => text.startsWith('https'),
  'RAKUTEN': text => text.startsWith('https') && text.includes('rakuten'),
  'SURUGA': text => isAt(text, marketHosts.suruga) && text.includes('detail'),
}

function bunjangIdIn(text: string): string | undefined {
  const isLink = isAt(text, marketHosts.bunjang) || isAt(text, `m.${marketHosts.bunjang}`)
  return text.match(isLink ? /products\/(\d{9})/ : /^(\d{9})$/)?.[1]
}

/** The list of the built-in sites knows only the ids and links of the site that it searches. */
export function goodsInSiteList(site: string, text: string): NamedGoods | undefined {
  if (wholeTextRules[normalizeSiteValue(site)]?.(text))
    return { id: text, needsLogin: true }
  const id = (isSameSite(site, 'mercari') && extractOlderMercariId(text)) || (isSameSite(site, 'BUNJANG') && bunjangIdIn(text))
  return id ? { id, replacesPage: isSameSite(site, 'BUNJANG') } : undefined
}

/** A template site is handed any link, except Amazon, whose own links are read here. */
export function goodsInTemplateList(site: string, text: string, ruleToDetail?: string): NamedGoods | undefined {
  const isLink = text.startsWith('http')
  if (isSameSite(site, 'AMAZON') && isLink) {
    const link = extractAmazonInfo(safeDecodeURIComponent(text))
    if (link?.asin && link.sellerId)
      return { id: `${link.asin}?m=${link.sellerId}` }
    return link && { id: link.asin ?? text, needsLogin: true }
  }
  const isId = isLink || (isSameSite(site, 'AMAZON') && isAmazonId(text)) || matchesRuleToDetail(text, ruleToDetail)
  return isId ? { id: text, needsLogin: true } : undefined
}

/** How the categories of a site are chosen. Without any of these it is one that has none below it. */
export interface CategoryRules {
  /** So many levels are shown; the rows of the last one are chosen whatever lies below them. */
  depth?: number
  /** A top category can be chosen as a whole. */
  offersWhole?: boolean
  /** On the third level several can be ticked, and one above it is taken at its tap. */
  several?: boolean
  /** All of them ticked are sent as their parent. */
  allMeansParent?: boolean
}

export const CATEGORY_RULES: BySite<CategoryRules, 'YAHOO-AUCTIONS' | 'RAKUMA' | 'PAYPAY' | 'SURUGA' | 'SELFSTORE' | 'MAGI' | 'AMAZON'> = {
  MERCARI: { depth: 3, offersWhole: true, several: true, allMeansParent: true },
  BUNJANG: { depth: 3, several: true },
  RAKUTEN: { offersWhole: true },
  ANIMATE: { depth: 2 },
  ZOZOTOWN: { depth: 2 },
}

export const entryAt = (path: Category[]): Entry => categoryEntry(path.at(-1)!, path.slice(0, -1))

/** What counts of the ticked categories. They all have one parent. */
export function confirmedCategories(ticked: Entry[], tree: Category[], { allMeansParent }: CategoryRules): Entry[] {
  const parents = ticked[0]?.parents ?? []
  const path = allMeansParent && parents.length === 2 ? findByLinkedId(tree, parents[1].linkedId!) : []
  return path.at(-1)?.child?.every(child => holds(ticked, child)) ? [entryAt(path)] : ticked
}

/** Brands, voice actors or titles by the letter of their group. */
export type EntryGroups = Record<string, Entry[]>

/** A line of an index: the heading of a group, or one of its entries. */
export interface IndexRow { letter: string, entry?: Entry }

export const indexRows = (groups: EntryGroups): IndexRow[] =>
  Object.entries(groups).flatMap(([letter, entries]) => [{ letter }, ...entries.map(entry => ({ letter, entry }))])

/** The place of the first row that holds a text, or -1. Names in Latin letters go before all others. */
export function findIndexRow(rows: readonly IndexRow[], search: string): number {
  const has = (text?: string) => text?.toLowerCase().includes(search.toLowerCase())
  const place = rows.findIndex(({ entry }) => has(entry?.subname))
  return place >= 0 ? place : rows.findIndex(({ letter, entry }) => has(entry ? entry.name : letter))
}
