/*
 * Supplies brands, colours, voice actors and shops to choose from. Brands and shops are drawn from
 * the goods a site has at the moment of the call, so a picker follows the world's products;
 * colours and voice actors come from fixed lists. The helpers gather and group, and each route
 * renames the fields for its site.
 */
import type { Routes } from '.'
import type { Brand } from '@/api/searchFilters'
import { groupBy } from '@/utils/lists'
import { ok } from '../envelope'
import { brandFileNameOf, brandOf, brandPathOf, colours, voiceActors } from '../world/facets'

/**
 * Uses the subname, or the name where there is none. 'nike' goes under 'N'; a name that starts
 * with kana or a digit goes under '#'.
 */
const letterOf = ({ name, subname = name }: Brand) => /^[a-z]/i.test(subname) ? subname[0].toUpperCase() : '#'

/**
 * Builds an object from letter to brands, with tell shaping each entry. Letters without brands are
 * absent.
 */
function byLetter<Told>(brands: Brand[], tell: (brand: Brand) => Told) {
  return Object.fromEntries([...groupBy(brands, letterOf)].map(([letter, group]) => [letter, group.map(tell)]))
}

/**
 * Reads the three pairs of hex digits after the leading '#': '#ff8000' becomes '255,128,0'.
 */
const unitOf = (rgb: string) => [1, 3, 5].map(start => Number.parseInt(rgb.slice(start, start + 2), 16)).join()

/** What the pickers of the filters offer, in each site's own form. */
export const searchFilters: Routes = (server, world) => {
  // The Map keeps one entry for each offer.brand, however many goods carry it.
  const brandsOn = (site: string) => [...new Map(world().products.search({ site }).map(offer => [offer.brand, brandOf(offer)])).values()]
  // The Set compares seller objects by identity, so goods of one shop give one entry only if they
  // share the same object. An empty keyword matches all names, and letter case is ignored.
  const shopsOn = (site: string, keyword = '') => [...new Set(world().products.search({ site }).map(({ seller }) => seller))]
    .filter(({ name }) => name.toLowerCase().includes(keyword.toLowerCase()))
    .map(({ id, name }) => ({ shopId: id, shopName: name }))

  // Any type other than 'COLOR' gets the brands.
  server.get<{ Querystring: { type: string } }>('/products/mercari/baseInfo', ({ query }) =>
    ok(query.type === 'COLOR' ? { colors: colours } : { brands: brandsOn('mercari') }))
  server.get('/grabData/getBrandData', () => ok({
    brandList: brandsOn('ZOZOTOWN').map(brand => ({ brandId: brand.id, brandName: brand.subname, brandFileName: brandFileNameOf(brand), alphabet: letterOf(brand) })),
  }))
  server.get('/products/paypay/brands', () => ok(byLetter(brandsOn('PAYPAY'), brand => brand)))
  server.get('/grabData/brandData', () =>
    ok(byLetter(brandsOn('RAKUMA'), ({ id, name, subname = name }) => ({ href: brandPathOf({ id }), brandAlphabetName: subname, brandKatakanaName: name }))))
  // 'json_artist' asks for voice actors; any other parentId gets the brands of ANIMATE.
  server.get<{ Querystring: { parentId: string } }>('/animate/getTitleAndArtist', ({ query }) =>
    ok(byLetter(query.parentId === 'json_artist' ? voiceActors : brandsOn('ANIMATE'), entry => entry)))

  server.get('/grabData/getColorData', () => ok(colours.map(({ id, name, rgb }) => ({ id, colorName: name, rgb }))))
  server.get('/products/paypay/getSpecs', () => ok([{ nameCn: '颜色', specRefs: colours.map(({ id, name, rgb }) => ({ id, name, unit: unitOf(rgb) })) }]))

  server.get('/products/suruga/getShopList', () => ok(shopsOn('SURUGA')))
  server.get<{ Querystring: { originSite: string } }>('/shop/getShopList', ({ query }) => ok(shopsOn(query.originSite)))
  // Both addresses read the site from the body, the SURUGA one included.
  for (const url of ['/products/suruga/getShopSearch', '/shop/getShopSearch'] as const)
    server.post<{ Body: { keyword: string, originSite: string } }>(url, ({ body }) => ok(shopsOn(body.originSite, body.keyword)))
}
