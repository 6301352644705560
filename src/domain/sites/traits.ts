import type { BySite } from './site'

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
}

const red = '#FF3D58'
const blue = '#159FE9'

/** What is plainly different from one marketplace to the next. What takes a rule stands where that is used, as a `BySite` too. */
export const siteTraits: BySite<SiteTraits> = {
  'MERCARI': { name: 'mercari', colour: red, isOld: true, recordName: 'MERCARI', feeCode: '' },
  'YAHOO-AUCTIONS': { name: 'DIzivavAdiru Auction', colour: red, isOld: true, recordName: 'DIZIVAV_ADIRU_AUCTION', feeCode: '' },
  'RAKUMA': { name: 'RAKUMA', colour: blue, isOld: true, recordName: 'RAKUMA', feeCode: '' },
  'PAYPAY': { name: 'DIzivavAdiru Fleamarket', colour: red, isOld: true, recordName: 'DIZIVAV_ADIRU_FLEAMARKET', feeCode: '' },
  'RAKUTEN': { name: 'RAKUTEN', colour: red, isOld: true, recordName: 'RAKUTEN', feeCode: '' },
  'SURUGA': { name: 'SURUGA', colour: blue, isOld: true, recordName: 'SURUGA', feeCode: 'ORDER_FEE' },
  'ANIMATE': { name: 'ANIMATE', colour: blue, isOld: true, recordName: 'ANIMATE', feeCode: '' },
  'SELFSTORE': { name: { text: 'common.MONDRELGLOBAL' }, colour: '#FF9711', isOld: true, recordName: 'SELF_STORE', feeCode: '' },
  'ZOZOTOWN': { name: 'ZOZOTOWN', colour: '#333333', isOld: true, recordName: 'ZOZO', feeCode: '' },
  'BUNJANG': { name: { text: 'common.BUNJANG' }, colour: '#000000', isOld: false, recordName: 'BUNJANG', feeCode: '' },
  'MAGI': { name: 'MAGI', colour: '#8040CD', isOld: false, recordName: 'MAGI', feeCode: 'FEE_NAME_CODE' },
  'AMAZON': { name: 'AMAZON', colour: red, isOld: false, recordName: 'AMAZON', feeCode: '' },
}

/**
 * Whether the service treats a site in its newer ways: those that it describes, and the built-in ones that came after
 * them. Their calls, cart lines and sellers' pages are all alike, where each older site has its own.
 */
export const isNewCartSite = (site: string) => !siteTraits[site.toUpperCase()]?.isOld

/** What people call a site; `textOf` looks a text of the message catalogue up. */
export function formatCartSiteName(site: string, textOf: (key: SiteNameText) => string): string {
  const name = siteTraits[site]?.name ?? site
  return typeof name === 'string' ? name : textOf(name.text)
}
