import type { HomeEntry } from './funnel'
import { createChainContext } from '../../chains/engine'
import { getCurrentPageOptions } from '../../route'
import { getDetailSourcePage } from '../detailSourcePage'
import { homeFunnel } from './funnel'

/** Where users were last on the home page: products that they open from there belong to it, though no address says so. */
let remembered: HomeEntry | '' = ''

export function setHomeEntryContext(entry: HomeEntry | '') {
  remembered = entry || remembered
}

export function clearHomeEntryContext() {
  remembered = ''
}

/** Forgets it on a page that was opened from elsewhere. */
export function clearHomeEntryContextOnExternalEntry(options = getCurrentPageOptions()) {
  if (!homeFunnel.isSource(options.gsChain) && getDetailSourcePage(options))
    clearHomeEntryContext()
}

export const resolveHomeEntryFromRoute = () => homeFunnel.resolveEntry(getCurrentPageOptions().gsChain)

/** What the address of a product says of the home page, when it is opened from the page in front. */
export function getHomeChainQuery(): { gsChain?: string } {
  if (getCurrentPageOptions().gsChain)
    return homeFunnel.getQuery()
  clearHomeEntryContextOnExternalEntry()
  return remembered ? homeFunnel.buildQuery(remembered) : {}
}

const identity = createChainContext<{ source_identity: string }>('gsChainHomeSourceIdentity', { maxAge: 300_000 })

/** What led to the product that is opened next; its page reports it, and clears it then. */
export const getHomeSourceIdentity = () => identity.get()?.source_identity ?? ''
export const clearHomeSourceIdentity = identity.clear

export function setHomeSourceIdentityFromKeyword(keyword: string): string {
  if (!keyword) {
    clearHomeSourceIdentity()
    return ''
  }
  const source_identity = `关键词：${keyword}`
  identity.start({ source_identity })
  return source_identity
}

let leftProductAt = 0

/** The user leaves a product's page. */
export function markHomeDetailReturn() {
  leftProductAt = Date.now()
}

/** Whether they come straight from there; asked once. */
export function consumeHomeDetailReturn(): boolean {
  const isReturn = Date.now() - leftProductAt <= 3000
  leftProductAt = 0
  return isReturn
}
