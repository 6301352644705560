import type { HomeEntry } from './home'
import { getGoShoppingChainQuery } from './cart'
import { categoryFunnel } from './category'
import { buildDetailSourcePageQuery } from './detailSourcePage'
import { getHomeChainQuery, homeFunnel } from './home'
import { searchFunnel } from './search'

interface Entries {
  searchEntry?: Parameters<typeof searchFunnel.buildQuery>[0]
  homeEntry?: HomeEntry | ''
}

function getChainQuery({ searchEntry, homeEntry }: Entries) {
  if (searchEntry)
    return searchFunnel.buildQuery(searchEntry)
  if (homeEntry)
    return homeFunnel.buildQuery(homeEntry)
  // The home page comes last: it also stands for pages whose address names no funnel.
  const queries = [categoryFunnel.getQuery, searchFunnel.getQuery, getGoShoppingChainQuery, getHomeChainQuery]
  for (const getQuery of queries) {
    const query = getQuery()
    if (query.gsChain)
      return query
  }
  return {}
}

/** What the address of a product says of the way to it: by an entry that begins here, else by the one that led to the page in front. */
export const getProductQuery = (entries: Entries = {}) => ({ ...getChainQuery(entries), ...buildDetailSourcePageQuery() })
