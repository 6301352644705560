import { addQuery, hasQuery } from '@/utils/address'
import { getCurrentPageOptions } from './route'

/** What addresses tell of how a purchase began: the funnel and its entry, the block and the page that showed the product. */
const isContext = (name: string) => /^(?:gsChain|funnel)|^(?:fromChain|sourcePage)$/.test(name)

/** What follows on the goods page, up to the result of the payment. */
const checkout = /^\/?(?:pages\/users\/order_confirm|subPackages\/pagesOther\/payResult|subPackages\/pages\/paymentResult|(?:subPackages\/pagesOther|pages)\/order_pay_status)\//

/**
 * The address of a page with what it is to know; see `addQuery`. The checkout also hears how the purchase began,
 * from the page in front, unless the address says it already.
 */
export function pageAddress(path: string, query?: Record<string, unknown>): string {
  const address = addQuery(path, query)
  if (!checkout.test(address))
    return address
  const context = Object.entries(getCurrentPageOptions()).filter(([name]) => isContext(name) && !hasQuery(address, name))
  return addQuery(address, Object.fromEntries(context))
}
