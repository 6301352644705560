import { topPage, topPageOptions } from '@/platform/topPage'
import { addQuery } from '@/utils/address'

/** An address without its query and leading slash. */
export const normalizeRoute = (route = '') => route.split('?')[0].replace(/^\//, '')

/** What a report asks of the page stack may have no answer, and never fails the reporting page. */
function attempt<T>(ask: () => T, otherwise: T): T {
  try {
    return ask()
  }
  catch {
    return otherwise
  }
}

export const getCurrentPageOptions = (): Record<string, string | undefined> => attempt(topPageOptions, {})
export const getCurrentRoute = () => attempt(() => normalizeRoute(topPage()), '')
export const getPreviousRoute = () => attempt(() => normalizeRoute(getCurrentPages().slice(-2, -1)[0]?.route), '')

/** The entry that the user's way to this page began with. */
export function getCurrentGsChainValue(): string {
  const { gsChain } = getCurrentPageOptions()
  return typeof gsChain === 'string' ? gsChain.split(',')[0].trim() : ''
}

/** Passes that entry on to a page of the client; links that lead out of it or name an entry stay as they are. */
export function appendGsChainFromRoute(link: string): string {
  const entry = getCurrentGsChainValue()
  if (!link || !entry || /^(?:https?:)?\/\//i.test(link) || link.includes('gsChain='))
    return link
  return addQuery(link, { gsChain: entry })
}
