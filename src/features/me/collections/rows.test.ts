/*
 * Checks the row helpers with tables of partial rows, each laid over one default Mercari product.
 * The cases cover price and currency, the state of an auction and whether a price can be watched.
 */
import type { CollectedProduct } from '@/api/collections'
import { expect, it } from 'vitest'
import { auctionLineOf, mayWatchProduct, priceOf } from './rows'

type Fields = Partial<CollectedProduct>
const row = (fields: Fields): CollectedProduct =>
  ({ id: 1, externalProductId: 'm12345678901', originSite: 'mercari', storeName: '', image: '', price: 100, lastPrice: 100, productStatus: 1, ...fields })
const auction = { itemType: 'auction', originSite: 'mercari-auctions' }

// The second case needs decimal subtraction: plain floats give 0.3 - 0.1 = 0.19999999999999998,
// not 0.2.
it.each<[Fields, object]>([
  [{ lastPrice: 80 }, { amount: 80, unit: 'common.JPY', change: -20 }],
  [{ externalProductId: undefined, price: 0.1, lastPrice: 0.3 }, { amount: 0.3, unit: 'common.CNY', change: 0.2 }],
  [{ ...auction, auction: { currentPrice: 150 } }, { amount: 150, unit: 'common.JPY', change: 0 }],
])('%o costs %o', (fields, price) => {
  expect(priceOf(row(fields))).toEqual(price)
})

/**
 * 11:00 UTC is 20:00 in Japan, the time written in the rows below.
 */
const endTime = Date.UTC(2026, 0, 31, 11) / 1000

// The end text decides: 16 characters mean running, 10 mean ended. The third case shows that a
// trailing Z does not turn the time into UTC.
it.each<[Fields, object]>([
  [{ auctionEndText: '2026-01-31 20:00', auctionEndTime: '2026-01-31 20:00:00' }, { endTime, isRunning: true }],
  [{ auctionEndText: '2026-01-31' }, { label: 'mercariAuction.end' }],
  [{ ...auction, auction: { status: 'CANCELLED', endTime: '2026-01-31T20:00:00.000Z' } }, { endTime, endText: 'mercariAuction.cancelled' }],
])('the auction %o stands at %o', (fields, line) => {
  expect(auctionLineOf(row(fields))).toMatchObject(line)
})

// The row stays a Mercari one in the 'RAKUMA' case, so the site argument alone turns it down.
it.each<[Fields, string, boolean]>([
  [{}, 'mercari', true],
  [{}, 'RAKUMA', false],
  [{ productStatus: 0 }, 'mercari', false],
  [{ externalProductId: 'a'.repeat(21) }, 'mercari', false],
])('the price of %o on %s can be watched: %s', (fields, site, isOffered) => {
  expect(mayWatchProduct(row(fields), site)).toBe(isOffered)
})
