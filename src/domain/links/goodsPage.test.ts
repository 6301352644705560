/*
 * Products of several sites are turned into the page that shows them, and each result is compared
 * whole: its kind, its path and the data for its address. The first site of the list serves as the
 * current one, which matters only for a product that names none.
 */
import type { ListedProduct } from '../product/product'
import type { SiteRecord } from '../sites/site'
import { expect, it } from 'vitest'
import { goodsPageOf } from './goodsPage'

/**
 * SURUGA also stands among the sites with rules of their own, so its flag proves that isTempSite
 * is asked first.
 */
const sites: SiteRecord[] = [{ value: 'mercari' }, { value: 'SURUGA', isTempSite: true }, { value: 'lashinbang' }]
const details = '/subPackages/pagesOther/goods_details/index'
const template = '/subPackages/pagesOther/goods_details/template'
const externalId = 'x1'

// Which field becomes the id depends on the site: ZOZOTOWN prefers an address to externalId,
// SELFSTORE takes its own id and passes externalId on as spu. toEqual ignores undefined fields, so
// rows without a picture leave out img.
it.each<[string, ListedProduct, string, string, object]>([
  ['a built-in site in any case', { originSite: 'rakuma', externalId }, 'built in', details, { id: externalId, siteValue: 'rakuma' }],
  ['a site that the service describes', { originSite: 'lashinbang', externalId, image: 'p' }, 'own site', details, { id: externalId, img: 'p', siteValue: 'lashinbang' }],
  ['a built-in site that has become a template site', { originSite: 'SURUGA', externalId }, 'own site', template, { id: externalId, siteValue: 'SURUGA' }],
  ['ZOZOTOWN, by address', { originSite: 'ZOZOTOWN', externalId, id: 1, href: 'https://z/?a=1' }, 'built in', details, { id: 'https://z/?a=1', siteValue: 'ZOZOTOWN' }],
  ['the self-operated store, by its own id', { originSite: 'SELFSTORE', externalId, id: 7 }, 'built in', details, { id: 7, spu: externalId, siteValue: 'SELFSTORE' }],
  ['Mercari', { originSite: 'mercari', externalProductId: 'm1', id: 7 }, 'mercari', details, { id: 'm1', siteValue: 'mercari' }],
  ['a product that names no site', { externalUrl: 'u' }, 'mercari', details, { id: 'u', siteValue: 'mercari' }],
])('%s', (_, product, kind, path, data) => {
  expect(goodsPageOf(product, sites, sites[0])).toEqual({ kind, path, data })
})

// With no site listed and an empty current one, isTempSite is undefined and the index page is
// chosen.
it('opens products even before any site is known', () => {
  expect(goodsPageOf({ id: 1 }, [], {})).toEqual({ kind: 'own site', path: details, data: { id: 1, siteValue: '' } })
})
