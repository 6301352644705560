import type { Buffer } from 'node:buffer'
import type { AdAttribution } from '@/api/advertising'
import type { Consent } from '@/api/agreements'
import type { UserReport } from '@/api/reports'
import type { SharedProduct } from '@/api/sharing'
import type { ProductDetail, ZozotownProduct } from '@/domain/product/product'
import type { ConversionBody } from '@/tracking/advertising/adAttribution/body'
import { randomUUID } from 'node:crypto'
import { createAppeals } from './appeals'
import { createArticles } from './articles'
import { createBuying } from './buying'
import { addDemoHistory } from './buying/demo'
import { addDemoCart } from './buying/demoCart'
import { addDemoApplications, addDemoBids } from './buying/demoCentres'
import { createCampaigns } from './campaigns'
import { createCodes } from './codes'
import { createCoupons } from './coupons'
import { createFootprints } from './footprints'
import { createGreetings } from './greetings'
import { createHomeSettings, createTools } from './home'
import { createIdentities } from './identities'
import { createInbox } from './inbox'
import { addDemoCollections } from './keepsakes'
import { createKeywordWatches } from './keywordWatches'
import { grow, growthOf } from './members'
import { createPaySecurity } from './paySecurity'
import { createProducts } from './products'
import { createSellerMessages } from './sellerMessages'
import { createSettings } from './settings'
import { createSites } from './sites'
import { createSplashes } from './splashes'
import { createStatistics } from './statistics'
import { createSubscriptions } from './subscriptions'
import { createTickets } from './tickets'
import { createUsers } from './users'

/** One small, coherent world: what one call changes, the next one shows. */
export function createWorld(now = Date.now()) {
  const products = createProducts(now)
  const sites = createSites()
  const users = createUsers(now)
  const buying = createBuying(now, products)
  addDemoHistory(buying, users.list[0])
  addDemoBids(buying, products, users.list[0])
  addDemoApplications(buying, products, users.list[0])
  addDemoCollections(products, users.list[0])
  addDemoCart(buying.carts, products, users.list[0])
  // What was bought until here is part of the growth that the demo's grade stands for. A bid's deposit buys nothing yet.
  buying.orders.onPaid(({ user, price, unlisted }) => unlisted || grow(user, '购买商品', growthOf(price.payFee), buying.clock.now()))
  const subscriptions = createSubscriptions()
  const keywordWatches = createKeywordWatches(buying, products)
  subscriptions.addDemo(users.list[0], products)
  keywordWatches.addDemo(users.list[0])
  return {
    ...buying,
    settings: createSettings(createHomeSettings(now, products, sites)),
    sites,
    products,
    tools: createTools(sites),
    users,
    /** The clicks on advertisements by the id of their device, and what clients reported of them. */
    advertising: { clicks: new Map<string, Omit<AdAttribution, 'matched'>>(), conversions: [] as ConversionBody[] },
    appeals: createAppeals(),
    articles: createArticles(),
    inbox: createInbox(now, users.list[0], buying.orders, products.offers[0]),
    campaigns: createCampaigns(now, users.list),
    codes: createCodes(),
    greetings: createGreetings(),
    identities: createIdentities(),
    /** The diagnostic logs that clients have uploaded. */
    logs: [] as string[],
    /** What users have agreed to, as the client had it recorded. */
    consents: [] as Consent[],
    coupons: createCoupons(now),
    paySecurity: createPaySecurity(buying.clock),
    reports: [] as UserReport[],
    sellerMessages: createSellerMessages(buying, products, users.list[0]),
    splashes: createSplashes(),
    statistics: createStatistics(),
    subscriptions,
    keywordWatches,
    footprints: createFootprints(buying.clock, products, users.list[0]),
    /** Product records by site and the id asked for, as the service last kept them: the marketplace may be ahead. */
    keptDetails: new Map<string, ProductDetail | ZozotownProduct>(),
    /** What users shared, by the key that the link carries. */
    shares: new Map<string, SharedProduct>([['demo-share', { id: products.offers[0].id, originSite: products.offers[0].site, pid: 100862 }]]),
    /** What users sent, by name. */
    files: new Map<string, { type: string, content: Buffer }>(),
    tickets: createTickets(buying, users.list[0]),
    /** Opens the ticket service for a file. */
    ticketVoucher: randomUUID(),
  }
}

export type World = ReturnType<typeof createWorld>
