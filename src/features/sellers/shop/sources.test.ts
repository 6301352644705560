/*
 * Asks getShopPage for the second page on one site after another, with only the request layer
 * mocked, so the API functions are tested along with the sources. Each row gives the site, the
 * path, the part of the query that matters, the answer and the page it should become.
 */
import type { MercariSearch } from './sources'
import { expect, it, vi } from 'vitest'
import { get } from '@/request'
import { getShopPage } from './sources'

vi.mock('@/request', () => ({ get: vi.fn() }))

const search: MercariSearch = { keyword: '', toTranslate: 0, sort: '', order: '', status: '' }
/**
 * The last pagerId, p2, is the one expected as cursor, and 'trading' has to count as sold out.
 */
const items = [{ id: 'a', pagerId: 'p1' }, { id: 'b', pagerId: 'p2', status: 'trading' }]
const list = [{ id: 1, externalId: 'a' }, { id: 2, externalId: 'b', saleStatus: 'sold_out' }]

// The rows set the paging rules side by side: Rakuma and PayPay ask for page 2 as 1, a total of
// '3' counts although it is text, hasNext false beats a total of 9, and the text 'true' promises
// nothing.
it.each([
  ['mercari', 'products/mercari/userInfo', { userId: 's', page: 2, pageId: 'p0' }, { items, hasNext: true }, { hasMore: true, cursor: 'p2' }],
  ['SURUGA', 'products/mercari/userInfo', { userId: 's' }, { items }, { hasMore: false }],
  ['RAKUMA', 'grabData/rakumaSellerInfo', { href: 's', page: 1 }, { items, userProfile: { id: 'other' } }, { hasMore: false, seller: { id: 's' } }],
  ['PAYPAY', 'products/paypay/userInfo', { pageId: 1 }, { items, totalPage: '3' }, { hasMore: true }],
  ['PAYPAY', 'products/paypay/userInfo', { pageId: 1 }, { items, totalPage: 2 }, { hasMore: false }],
  ['PAYPAY', 'products/paypay/userInfo', { pageId: 1 }, { items, totalPage: 9, hasNext: false }, { hasMore: false }],
  ['YAHOO-AUCTIONS', 'yahoo/auctions/seller', { sellerId: 's', pageId: 'p0' }, { auctionsItems: items, hasNext: true }, { hasMore: true, cursor: 'p2' }],
  ['HARDOFF', 'commonMallData/sellerUserInfo', { originSite: 'HARDOFF', page: 2 }, { items, hasNext: 'true' }, { hasMore: false, seller: {} }],
  ['BUNJANG', 'custom-mall/seller/products', { sellerId: 's', page: 2 }, { items, hasNext: true }, { hasMore: true, seller: undefined }],
  ['RAKUTEN', 'products/rakuten/searchShop', { sid: 's', page: 2, limit: 45 }, { list, totalPage: 2, object: { shopId: 's' } }, { hasMore: false, seller: { shopId: 's' } }],
  ['SELFSTORE', 'products', { merchantId: 's', page: 2, productSource: 1, priceOrder: 'asc' }, { list, totalPage: 3 }, { hasMore: true }],
])('the second page on %s comes from %s with %j', async (site, path, query, answer, page) => {
  // Forgets the calls of the row before, which would otherwise turn up in the comparison below.
  vi.mocked(get).mockReset().mockResolvedValue(answer)
  // The productSource of -1 is there to show that the source's own 1 wins.
  const loaded = await getShopPage({ id: 's', site, page: 2, cursor: 'p0', search, storeParams: { priceOrder: 'asc', productSource: -1 } })

  // Comparing the whole list of calls also proves that page 2 doesn't ask for the seller again.
  expect(vi.mocked(get).mock.calls).toEqual([[path, expect.objectContaining(query), { noAuth: true }]])
  expect(loaded).toMatchObject(page)
  expect(loaded.list.map(({ id, isSoldOut }) => [id, isSoldOut])).toEqual(site === 'SELFSTORE' ? [['1', false], ['2', true]] : [['a', false], ['b', true]])
})
