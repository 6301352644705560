import { addQuery, hasQuery } from '@/utils/address'
import { getCurrentPageOptions } from '../route'

/** What addresses tell of how a purchase began: the funnel and its entry, the block and the page that showed the product. */
const isContext = (name: string) => /^(?:gsChain|funnel)|^(?:fromChain|sourcePage)$/.test(name)

/** What follows on the goods page, up to the result of the payment; and results, for a search that a site's own page begins. */
const goesOn = /^\/?(?:pages\/users\/order_confirm|subPackages\/(?:pagesOther\/payResult|pages\/paymentResult|search\/goodsList|search\/goods_allSearchList)|(?:subPackages\/pagesOther|pages)\/order_pay_status)\//

/**
 * The address of a page with what it is to know; see `addQuery`. Where a purchase goes on, the page also hears how it
 * began, from the page in front, unless the address says it already.
 */
export function pageAddress(path: string, query?: Record<string, unknown>): string {
  const address = addQuery(path, query)
  if (!goesOn.test(address))
    return address
  const context = Object.entries(getCurrentPageOptions()).filter(([name]) => isContext(name) && !hasQuery(address, name))
  return addQuery(address, Object.fromEntries(context))
}
