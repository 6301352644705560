type Query = Record<string, unknown>

const textOf = (value: unknown) => typeof value === 'object' ? JSON.stringify(value) : String(value)

/**
 * Adds to an address what its page is to know. Values are encoded here and nowhere else; the page gets them as
 * they were. Empty ones are left out.
 */
export function addQuery(address: string, query: Query = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([name, value]) => `${name}=${encodeURIComponent(textOf(value))}`)
  if (pairs.length === 0)
    return address
  return `${address}${address.includes('?') ? '&' : '?'}${pairs.join('&')}`
}

/** Whether an address already says something under a name. */
export const hasQuery = (address: string, name: string) => address.includes(`?${name}=`) || address.includes(`&${name}=`)

const longestName = 20

/**
 * Whose web page an address opens, as browsers read it; empty for what is no web address. A long name loses its front,
 * as only its end tells the owner, and foreign letters are encoded, as some look like ours.
 */
export function hostName(address: string): string {
  const [, host = ''] = address.replace(/[\t\n\r]/g, '').match(/^https?:\/\/(?:[^/?#\\]*@)?([^/?#\\\s@]+)/i) ?? []
  const name = encodeURI(host.toLowerCase())
  return name.length > longestName ? `…${name.slice(1 - longestName)}` : name
}

/** A value as it was before it became part of an address. Old addresses hold some that never were encoded. */
export function decoded(value: string): string {
  try {
    return decodeURIComponent(value)
  }
  catch {
    return value
  }
}
