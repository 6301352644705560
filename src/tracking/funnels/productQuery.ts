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
  // A page has come by one funnel at most, so only one of these says something.
  return { ...categoryFunnel.getQuery(), ...searchFunnel.getQuery(), ...getHomeChainQuery(), ...getGoShoppingChainQuery() }
}

/** What the address of a product says of the way to it: by an entry that begins here, else by the one that led to the page in front. */
export const getProductQuery = (entries: Entries = {}) => ({ ...getChainQuery(entries), ...buildDetailSourcePageQuery() })
