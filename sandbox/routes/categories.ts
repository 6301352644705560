/*
 * Derives the category tree from the offers of a site, so a category exists only while some offer
 * stands in it. The tree is sent as a flat list in which each record names its parent in p, with 0
 * at the top. A second route searches ZOZOTOWN's offers by such a category number.
 */
import type { Routes } from '.'
import type { Offer } from '../world/offer'
import type { CategoryRecord } from '@/domain/sites/category'
import { ok } from '../envelope'
import { pageOf } from '../page'
import { pictureUrl } from '../pictures/address'
import { listed } from '../records/listed'
import { makerCategoryOf } from '../searching'
import { placeOf } from '../world/catalogue'
import { brandOf } from '../world/facets'

/** The departments and shelves that these offers stand in. */
function categoriesOf(offers: Offer[]): CategoryRecord[] {
  // Keyed by id so that each category is listed once however many offers it has. A Map keeps the
  // order of first insertion, so a department comes before its children.
  const records = new Map<number, CategoryRecord>()
  for (const offer of offers) {
    const { kind, site, pictures } = offer
    const { shelf, category, department, departmentName } = placeOf(kind)
    // The check makes the extra child below be considered just once per department. Its id is the
    // negated one, so department 5 gets a child -5 with p 5, which can't collide with the positive
    // id.
    if (!records.has(department)) {
      records.set(department, { i: department, p: 0, l: department, n: departmentName[1], e: pictureUrl(kind, 1) })
      // Their first child holds the whole category.
      if (site === 'YAHOO-AUCTIONS' || site === 'MAGI')
        records.set(-department, { i: -department, p: department, l: department, n: '全部' })
    }
    // Setting a key again keeps its place in the Map, so repeated offers don't reorder the
    // shelves.
    records.set(category, { i: category, p: department, l: category, n: shelf.name[1] })
    const maker = makerCategoryOf(offer)
    // Only SELFSTORE has this third level, one record per brand within a category. The check keeps
    // the picture of the first offer met.
    if (site === 'SELFSTORE' && !records.has(maker))
      records.set(maker, { i: maker, p: category, l: maker, n: brandOf(offer).name, e: pictures[0] })
  }
  return [...records.values()]
}

export const categories: Routes = (server, world) => {
  server.get('/category/version', () => ok(1))
  server.get<{ Querystring: { originSite: string } }>('/category/list', ({ query }) =>
    ok(categoriesOf(world().products.search({ site: query.originSite }))))

  /** Here ZOZOTOWN counts its pages from 0. */
  server.post<{ Body: { categoryOne: number | string, categoryTwo: number | string, pno: number } }>('/grabData/getCategoryGoodsJsoup', ({ body }) => {
    // The narrower category wins; an empty or zero categoryTwo falls back to categoryOne.
    const offers = world().products.search({ site: 'ZOZOTOWN', category: Number(body.categoryTwo || body.categoryOne) })
    // The last argument makes 0 the first page. What goes out as count is the number of pages of
    // 60, not of goods.
    const { list, totalPage } = pageOf(offers, { page: body.pno, limit: 60 }, 0)
    return ok({ count: totalPage, data: list.map(offer => listed(offer)) })
  })
}
