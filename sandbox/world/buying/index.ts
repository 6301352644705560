/*
 * Builds the parts of buying around one shared clock and one ledger, so that their timers and
 * bookings agree. Each part takes those made before it, which fixes the order of the calls; `bids`
 * and `applications` come last because they need the finished `orders`.
 */
import type { Products } from '../products'
import { createClock } from '../clock'
import { createApplications } from './applications'
import { createBids } from './bids'
import { createCarts } from './carts'
import { createLedger } from './ledger'
import { createOrders } from './orders'
import { createPayments } from './payments'
import { createPhotoServices } from './photoServices'
import { createPreOrders } from './preOrders'

/** From the cart to the refund; sandbox/README.md tells how the parts work together. */
export function createBuying(now: number, products: Products) {
  const clock = createClock(now)
  const ledger = createLedger(clock)
  const payments = createPayments(clock, ledger)
  const carts = createCarts()
  const preOrders = createPreOrders(clock)
  const photoServices = createPhotoServices({ clock, ledger, payments })
  // Passed to `createOrders` and returned too, so callers and orders work on the same instances.
  const parts = { clock, ledger, payments, carts, preOrders, photoServices }
  const orders = createOrders({ ...parts, products })
  return { ...parts, orders, bids: createBids(clock, orders), applications: createApplications(clock, orders) }
}

export type Buying = ReturnType<typeof createBuying>
