/*
 * Loads one page of a seller's goods and turns the answer into one shape for all sites. The
 * normalized site value picks a source from the table, or the unified one where the table has
 * none. Sources differ mainly in how they page: by number from 1, by number from 0, or by a cursor
 * that the caller hands back from the page before. Market answers are converted whole by
 * fromMarket, listed products one at a time by fromStore.
 */
import type { SellerPage, SellerProduct } from '@/api/sellers'
import type { Amount, ListedProduct, ProductSeller } from '@/domain/product/product'
import type { SelfStoreParams } from '@/domain/search/selfStore'
import type { SiteExceptions } from '@/domain/sites/site'
import { getProductsSelfOperatedlist } from '@/api/search'
import * as api from '@/api/sellers'
import { isSameSite, normalizeSiteValue } from '@/domain/sites/siteList'
import { requestWithRetry } from '@/utils/requestWithRetry'

/** A product as the seller's page shows it. */
export interface ShopGoods {
  /** What its own page is opened by. */
  id: string
  /** What reports call it. */
  reportId: string
  name: string
  picture: string
  price?: Amount
  isSoldOut: boolean
  isLimited?: boolean
  auction?: Pick<SellerProduct, 'auctionsPrice' | 'offer' | 'rest'>
}

/** Only Mercari searches a seller's goods. */
export interface MercariSearch {
  keyword: string
  toTranslate: number
  sort: '' | 'created_time' | 'price'
  order: '' | 'asc' | 'desc'
  status: '' | 'on_sale'
}

export interface ShopQuery {
  id: string
  site: string
  /** From 1, whatever the site counts from. */
  page: number
  /**
   * Left out for the first page. The Mercari and Yahoo sources send it on; the others go by the
   * page number alone.
   */
  cursor?: string
  search: MercariSearch
  /** The order and filters of the self-operated store. */
  storeParams?: Partial<SelfStoreParams>
}

export interface ShopPage {
  list: ShopGoods[]
  hasMore: boolean
  cursor?: string
  /** Absent where only the first page brings it. */
  seller?: ProductSeller
  targetKeyword?: string
}

/**
 * Either field is enough, as sources name the state differently. With both absent the defaults
 * match nothing, and the product counts as available.
 */
const isSoldOut = ({ saleStatus = '', status = '' }: { saleStatus?: string, status?: string }) =>
  ['ITEM_STATUS_SOLD_OUT', 'ITEM_STATUS_TRADING', 'sold_out'].includes(saleStatus) || ['sold_out', 'trading'].includes(status)

function fromMarket(site: string, { items, auctionsItems, hasNext, userProfile, meta }: SellerPage): ShopPage {
  // Yahoo's goods come under a name of their own; a missing list becomes an empty page.
  const products = items ?? auctionsItems ?? []
  const list = products.map((product): ShopGoods => {
    const { id, name, thumbnails, price, auctionsPrice, offer, rest } = product
    const goods = { id, reportId: id, name, picture: thumbnails?.[0] ?? '', price, isSoldOut: isSoldOut(product) }
    return isSameSite(site, 'YAHOO-AUCTIONS') ? { ...goods, auction: { auctionsPrice, offer, rest } } : goods
  })
  // Only the boolean true promises more; the text 'true' or a missing value doesn't. The cursor is
  // the last product's pagerId, hence undefined on an empty page.
  return { list, hasMore: hasNext === true, cursor: products.at(-1)?.pagerId, seller: userProfile ?? {}, targetKeyword: meta?.targetKeyword }
}

/**
 * The id is passed in because Rakuten's goods are opened by externalId and the self-operated
 * store's by their own id. Reports prefer externalId in both cases.
 */
const fromStore = (product: ListedProduct, id: unknown): ShopGoods => ({
  id: String(id),
  reportId: String(product.externalId || product.id),
  name: product.storeName ?? '',
  picture: product.image ?? '',
  price: product.price,
  isSoldOut: isSoldOut(product),
})

/** What these shops are asked for when nothing is looked for. */
const unsearched = { keyword: '', toTranslate: 0, salesOrder: '', priceOrder: '', priceMin: '', priceMax: '' }

type Source = (query: ShopQuery) => Promise<ShopPage>

/**
 * Also serves Suruga, Animate and Zozotown, whose requests therefore carry the search conditions
 * too.
 */
const mercari: Source = async ({ id, site, page, cursor = '', search }) =>
  fromMarket(site, await api.getMercariUserInfo({ userId: id, pageId: cursor, page, ...search }))

const unified: Source = async ({ id, site, page }) => fromMarket(site, await api.getUnifiedSellerUserInfo({ userId: id, originSite: site, page }))

const sources: SiteExceptions<Source> = {
  'MERCARI': mercari,
  'SURUGA': mercari,
  'ANIMATE': mercari,
  'ZOZOTOWN': mercari,

  'YAHOO-AUCTIONS': async ({ id, site, cursor }) => fromMarket(site, await api.getYahooseller(id, cursor)),

  'RAKUMA': async ({ id, site, page }) => {
    // This service counts from 0, so page 1 is asked for as 0.
    const answer = await api.rakumaSellerInfo(id, page - 1)
    return fromMarket(site, { ...answer, userProfile: { ...answer.userProfile, id } })
  },

  'PAYPAY': async ({ id, site, page }) => {
    const answer = await api.PaypayUserInfo(id, page - 1)
    // An explicit false from the service stands, even with pages left in the total. Without
    // hasNext, page 2 of '3' gives 2 < 3, true; a missing total becomes NaN and gives false.
    return fromMarket(site, { ...answer, hasNext: answer.hasNext ?? page < Number(answer.totalPage) })
  },

  'BUNJANG': async ({ id, site, page }) => {
    const key = { sellerId: id, originSite: site }
    // Undefined on later pages says that the seller wasn't asked for, while an empty object on
    // page 1 says that nothing was found.
    const seller = page === 1 ? await requestWithRetry(() => api.getCustomMallSeller(key)) ?? {} : undefined
    // The seller must follow the spread, because fromMarket puts an empty object where the answer
    // has no profile.
    return { ...fromMarket(site, await requestWithRetry(() => api.getCustomMallSellerProducts({ ...key, page }))), seller }
  },

  'RAKUTEN': async ({ id, page }) => {
    const { list, totalPage, object } = await api.getRakutenSearchShop({ ...unsearched, sid: id, page, limit: 45, sort: '', order: '', status: '' })
    // Page 1 of 2 has more, page 2 of 2 has not.
    return { list: (list ?? []).map(product => fromStore(product, product.externalId)), hasMore: page < Number(totalPage), seller: object ?? {} }
  },

  'SELFSTORE': async ({ id, site, page, storeParams = {} }) => {
    // Drops what the user left empty, so a parameter that unsearched doesn't list isn't sent at
    // all.
    const chosen = Object.fromEntries(Object.entries(storeParams).filter(([, value]) => value !== ''))
    // The order of the spreads decides: choices override the empty defaults, and the fields after
    // them override the choices, so a productSource of -1 goes out as 1. On page 1 a failure of
    // either request fails the page.
    const [{ list, totalPage }, merchant] = await Promise.all([
      getProductsSelfOperatedlist({ ...unsearched, ...chosen, merchantId: id, originSite: site, productSource: 1, page, limit: 40 }),
      page === 1 ? api.getMerchantInfo(id) : undefined,
    ])
    return {
      list: (list ?? []).map(product => ({ ...fromStore(product, product.id), isLimited: Boolean(product.activeStatus) })),
      hasMore: page < Number(totalPage),
      seller: merchant && { name: merchant.merchantName, registerSmsConfirmation: 'yes' },
    }
  },
}

/** One page of a seller's goods, from any site. */
export const getShopPage: Source = query => (sources[normalizeSiteValue(query.site)] ?? unified)(query)
