import { decoded } from '@/utils/address'
import { marketHosts } from './marketHosts'

export const isUrl = (text: string) => /^https?:\/\//.test(text)

/** Links are pasted encoded any number of times. A broken escape ends the decoding. */
export function safeDecodeURIComponent(text: string): string {
  const next = decoded(text)
  return next === text ? text : safeDecodeURIComponent(next)
}

const beginsAt = (text: string, ...places: string[]) => places.some(place => text.startsWith(`https://${place}`))

/** Letters and digits, at least one of each. */
export const isMixedCode = (text: string, least: number, most = least) =>
  /^(?=.*\d)(?=.*[a-z])[a-z\d]+$/i.test(text) && text.length >= least && text.length <= most

export const isMercariItemId = (text: string) => /^m\d{7,15}$/.test(text)
export const isMercariLink = (text: string) => beginsAt(text, marketHosts.mercari)

/** The item that a link to Mercari names. */
const mercariItemIn = (link: string) => isUrl(link) ? link.match(/\/(?:items?|jp)\/(m\d+)/)?.[1] : undefined

/** What opens a product of Mercari: an item's id, a shop product's id, or the whole link to a shop product. */
export function extractMercariId(text: string): string | undefined {
  if (isMercariItemId(text) || isMixedCode(text, 22))
    return text
  return mercariItemIn(text) ?? (isMercariLink(text) && text.includes('/shops/product/') ? text : undefined)
}

/** The same for the older pages, which also take shorter ids of shop products, but no links to them. */
export const extractOlderMercariId = (text: string) =>
  isMercariItemId(text) || /^[a-z\d]{20,22}$/i.test(text) ? text : mercariItemIn(text)

export const isRakumaGoods = (text: string) =>
  isMixedCode(text, 32) || beginsAt(text, marketHosts.rakumaItems, `${marketHosts.rakuma}/shop`)

/** ZOZOTOWN's app shares the end of an address alone. Other hosts have such parameters too, and longer ones: "crid". */
const isZozotownPath = (text: string) => !/https?:\/\//.test(text) && /(?:^|[?&])[dr]id=/.test(text)

export const isZozotownGoods = (text: string) =>
  beginsAt(text, marketHosts.zozotown, `${marketHosts.zozotownLinks}/r`) || isZozotownPath(text)

/** Makes a link of such an end, whether it has its path or not; all other texts stay as they are. */
export const completeZozotownLink = (text: string) =>
  isZozotownPath(text) ? `https://${marketHosts.zozotown}${text.replace(/^(?=[dr]id=)/, '?').replace(/^\/?/, '/')}` : text

/** An ASIN or an ISBN, perhaps with its seller. */
export const isAmazonId = (text: string) => text.startsWith('B0') || text.includes('?m=') || /^\d{9}[\dA-Z]$/.test(text)

export function extractAmazonInfo(text: string): { asin?: string, sellerId?: string } | undefined {
  if (text.includes(marketHosts.amazon))
    return { asin: text.match(/B0\w{8}/)?.[0], sellerId: text.match(/[?&](?:m|smid)=([^&#]+)/)?.[1] }
}

/** What opens the product of an Amazon link, as its seller offers it. */
export function extractAmazonId(link: string): string | undefined {
  const { asin, sellerId } = extractAmazonInfo(link) ?? {}
  return asin && sellerId ? `${asin}?m=${sellerId}` : asin
}

export const extractBunjangId = (link: string) => link.includes(marketHosts.bunjang) ? link.match(/\/products\/(\d{9})/)?.[1] : undefined

/** Whether a text is an id by a site's own `ruleToDetail`, which the staff write and may get wrong. */
export function matchesRuleToDetail(text: string, ruleToDetail?: string): boolean {
  try {
    return Boolean(ruleToDetail) && new RegExp(ruleToDetail!).test(text)
  }
  catch {
    return false
  }
}
