/*
 * Checks how a recommended product, as the service lists it, becomes a card with id, prices and
 * badge.
 */
import type { ListedProduct } from '../product/product'
import { expect, it } from 'vitest'
import { normalizeSiteValue } from '../sites/siteList'
import { relatedCardOf } from './related'

/**
 * The link, href and external id all differ, so the card's id shows which one a site uses.
 */
const ids = { id: 1, soureLink: 'link', href: 'href', externalProductId: 'external' }
const auction = { status: 'CANCELLED' } as const

// Yahoo keeps both prices in place even if one has no amount; Mercari leaves a missing price out.
// An auction is passed on for Mercari, but not for RAKUMA.
it.each<[string, ListedProduct, object]>([
  ['MERCARI', { ...ids, price: 1200 }, { id: 'link', reportedId: 'external', prices: [{ amount: '1,200' }] }],
  ['MERCARI', { externalProductId: 'external' }, { id: '', prices: [] }],
  ['ZOZOTOWN', { ...ids, img: 'img', name: '裙' }, { id: 'href', image: 'img', name: '裙' }],
  ['AMAZON', { ...ids, activityH5: { type: '2' } }, { id: 'external', badge: 'common.haggle' }],
  ['YAHOO-AUCTIONS', { price: '5000' }, { prices: [{ amount: undefined, label: 'yahooDaily.currentPrice' }, { amount: '5,000' }] }],
  ['YAHOO-AUCTIONS', { auctionPrice: 300, price: 0 }, { prices: [{ amount: '300' }, { amount: undefined }] }],
  ['MERCARI', { originSite: 'mercari', auction }, { auction }],
  ['RAKUMA', { originSite: 'RAKUMA', auction }, { auction: undefined }],
])('recommended on %s: %j', (site, item, expected) => expect(relatedCardOf(normalizeSiteValue(site), item)).toMatchObject(expected))
