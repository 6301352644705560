import { addQuery, hasQuery } from '@/utils/address'
import { getCurrentPageOptions } from '../route'

type Query = Record<string, unknown>

/** What addresses tell of how a purchase began: the funnel and its entry, the block and the page that showed the product. */
const isContext = (name: string) => /^(?:gsChain|funnel)|^(?:fromChain|sourcePage)$/.test(name)

function withContext(path: string, query: Query, options: Query): string {
  const address = addQuery(path, query)
  const context = Object.entries(options).filter(([name]) => isContext(name) && !hasQuery(address, name))
  return addQuery(address, Object.fromEntries(context))
}

/** The address of a page on which a purchase goes on. It also says how that began, as the page in front knows it, unless the query says it already. */
export const checkoutAddress = (path: string, query: Query = {}) => withContext(path, query, getCurrentPageOptions())

/**
 * The same for the results of a search. Users whom the home page only led to a site search there on their own, which is
 * no step of its funnel; it remembers them for the product that they open.
 */
export function resultsAddress(path: string, query: Query = {}): string {
  const { gsChain, ...others } = getCurrentPageOptions()
  return withContext(path, query, gsChain === 'home_gang' || gsChain === 'home_site' ? others : { gsChain, ...others })
}
