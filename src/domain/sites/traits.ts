import type { BySite, SiteCode } from './site'
import { normalizeSiteValue } from './siteList'

/** A text of the message catalogue. */
export type SiteNameText = 'common.MONDRELGLOBAL' | 'common.BUNJANG'

interface SiteTraits {
  /** What people call it. */
  name: string | { text: SiteNameText }
  /** Behind its name on the page of a product. */
  colour: string
  /** The service has known it since before it could describe a site; see `isNewCartSite`. */
  isOld: boolean
  /** The call for products of any site knows it by this. */
  recordName: string
  /** The code of the detail line that names a fee of its own; empty where there is none. */
  feeCode: string
  /** What the page of a product tells beside the product; the stores of a template show all but the stock. */
  shows: ('seller' | 'stock' | 'messages' | 'recommendations')[]
}

const red = '#FF3D58'
const blue = '#159FE9'

/** What is plainly different from one marketplace to the next. What takes a rule stands where that is used, as a `BySite` too. */
export const siteTraits: BySite<SiteTraits> = {
  'MERCARI': { name: 'mercari', colour: red, isOld: true, recordName: 'MERCARI', feeCode: '', shows: ['seller', 'stock', 'messages', 'recommendations'] },
  'YAHOO-AUCTIONS': { name: 'DIzivavAdiru Auction', colour: red, isOld: true, recordName: 'DIZIVAV_ADIRU_AUCTION', feeCode: '', shows: ['seller', 'recommendations'] },
  'RAKUMA': { name: 'RAKUMA', colour: blue, isOld: true, recordName: 'RAKUMA', feeCode: '', shows: ['seller', 'messages', 'recommendations'] },
  'PAYPAY': { name: 'DIzivavAdiru Fleamarket', colour: red, isOld: true, recordName: 'DIZIVAV_ADIRU_FLEAMARKET', feeCode: '', shows: ['seller', 'messages', 'recommendations'] },
  'RAKUTEN': { name: 'RAKUTEN', colour: red, isOld: true, recordName: 'RAKUTEN', feeCode: '', shows: ['seller', 'messages', 'recommendations'] },
  'SURUGA': { name: 'SURUGA', colour: blue, isOld: true, recordName: 'SURUGA', feeCode: 'ORDER_FEE', shows: ['stock', 'messages', 'recommendations'] },
  'ANIMATE': { name: 'ANIMATE', colour: blue, isOld: true, recordName: 'ANIMATE', feeCode: '', shows: ['stock', 'messages', 'recommendations'] },
  'SELFSTORE': { name: { text: 'common.MONDRELGLOBAL' }, colour: '#FF9711', isOld: true, recordName: 'SELF_STORE', feeCode: '', shows: [] },
  'ZOZOTOWN': { name: 'ZOZOTOWN', colour: '#333333', isOld: true, recordName: 'ZOZO', feeCode: '', shows: ['recommendations'] },
  'BUNJANG': { name: { text: 'common.BUNJANG' }, colour: '#000000', isOld: false, recordName: 'BUNJANG', feeCode: '', shows: ['seller', 'stock', 'recommendations'] },
  'MAGI': { name: 'MAGI', colour: '#8040CD', isOld: false, recordName: 'MAGI', feeCode: 'FEE_NAME_CODE', shows: ['seller'] },
  'AMAZON': { name: 'AMAZON', colour: red, isOld: false, recordName: 'AMAZON', feeCode: '', shows: ['seller', 'messages', 'recommendations'] },
}

/** Whether a product's page on a site has such a part. */
export const showsOn = (site: SiteCode, part: SiteTraits['shows'][number]) => siteTraits[site]?.shows.includes(part) ?? part !== 'stock'

/**
 * Whether the service treats a site in its newer ways: those that it describes, and the built-in ones that came after
 * them. Their calls, cart lines and sellers' pages are all alike, where each older site has its own.
 */
export const isNewCartSite = (site: string) => !siteTraits[normalizeSiteValue(site)]?.isOld

/** What people call a site; `textOf` looks a text of the message catalogue up. A cart also names its sellers by this, whose own names stay as they are. */
export function formatCartSiteName(site: string, textOf: (key: SiteNameText) => string): string {
  const name = (siteTraits as Partial<Record<string, SiteTraits>>)[site]?.name ?? site
  return typeof name === 'string' ? name : textOf(name.text)
}
