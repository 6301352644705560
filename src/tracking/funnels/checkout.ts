/*
 * Picks the funnel that a purchase belongs to from the page's `gsChain` and hands back its
 * checkout reports with the entry already filled in. Pages can thus report each step without
 * knowing which funnel they serve.
 */
import type { buildCheckoutReporter } from '../chains/checkoutReporter'
import { cartFunnel } from './cart'
import { categoryFunnel } from './category'
import { homeFunnel } from './home'
import { personalFunnel } from './personal'
import { searchFunnel } from './search'

const entryFunnels = [searchFunnel, categoryFunnel, personalFunnel, homeFunnel]

type Reporter<Entry> = ReturnType<typeof buildCheckoutReporter<Entry>>
/**
 * Leaves out `entry`, which `reporterOf` adds last.
 */
type Told<Name extends keyof Reporter<never>> = Omit<NonNullable<Parameters<Reporter<never>[Name]>[0]>, 'entry'>

const reporterOf = <Entry>(funnel: Reporter<Entry>, entry: Entry) => ({
  trackOrderConfirmView: (view: Told<'trackOrderConfirmView'>) => funnel.trackOrderConfirmView({ ...view, entry }),
  trackOrderSubmitClick: (payment: Told<'trackOrderSubmitClick'>) => funnel.trackOrderSubmitClick({ ...payment, entry }),
  trackPaymentInitiate: (payment: Told<'trackPaymentInitiate'>) => funnel.trackPaymentInitiate({ ...payment, entry }),
})

/** A purchase begins, on a page with this `gsChain`. What its pages tell from here on goes to the funnel that led there, if any did. */
export function followCheckout(gsChain?: string) {
  // The first funnel that knows the value wins. The cart takes the rest: a value that is not its
  // own gives no entries, and so no checkout steps, though `isCart` is true.
  const funnel = entryFunnels.find(({ resolveEntry }) => resolveEntry(gsChain))
  if (!funnel)
    return { ...reporterOf(cartFunnel, cartFunnel.resolveEntries(gsChain)), isCart: true }
  const entry = funnel.resolveEntry(gsChain)
  funnel.checkoutContext.start({ entry, source_page: funnel.labels[entry] })
  return { ...reporterOf<string>(funnel, entry), isCart: false }
}
