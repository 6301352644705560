/*
 * Serves the product lists of the home page and the categories a user has chosen for it. Both
 * lists go through pageFor, which filters the offers, mixes them, cuts out one page and turns that
 * page into listed products. Setting the categories stores them on the user, and the first
 * endpoint reads them back.
 */
import type { Routes } from '.'
import type { Offer } from '../world/offer'
import type { User } from '../world/users'
import type { ListedProduct } from '@/domain/product/product'
import { callerOf } from '../caller'
import { ok } from '../envelope'
import { pageOf } from '../page'
import { listed } from '../records/listed'
import { kindsIn } from '../world/homeCategories'

interface Query { page?: string, limit?: string, categoryId?: string }

/** On the home page these sites tell a reduction as what is left of ten: 20 % off is 8. */
const inTenths = ['mercari', 'PAYPAY', 'SURUGA']

/**
 * A discount of "20" becomes (100 - 20) / 10, so "8". The product is copied, and one without a
 * discount is passed on as it is.
 */
const featured = (product: ListedProduct): ListedProduct =>
  product.discount && inTenths.includes(product.originSite!)
    ? { ...product, discount: String((100 - Number(product.discount)) / 10) }
    : product

function pageFor(user: User | undefined, offers: Offer[], query: Query) {
  // The Korean market is only for users whose parcels can come from there.
  const korea = user?.info.transferType === 0
  // Without a user korea is false, so BUNJANG is left out then too. filter gives a new array, so
  // the sort can't reorder the list that was passed in. Numbers 2003 and 5003 both rank as 3 and
  // keep their order relative to each other.
  const shown = offers
    .filter(({ site }) => korea || site !== 'BUNJANG')
    // From every site in turn.
    .sort((one, other) => one.number % 1000 - other.number % 1000)
  // The page is cut first, so only its own offers are turned into records.
  const page = pageOf(shown, query)
  return { ...page, list: page.list.map(offer => featured(listed(offer))) }
}

export const home: Routes = (server, world) => {
  // The answer is null both without a user and for a user who hasn't chosen yet, but an empty list
  // after an empty choice.
  server.get('/index/newHomeClassify', request => ok(callerOf(request, world())?.homeCategories?.map(id => ({ id })) ?? null))
  server.post<{ Body: (number | string)[] }>('/setInterestCategories/v2', (request) => {
    const user = callerOf(request, world())
    if (user)
      user.homeCategories = request.body.map(Number)
    return ok(true)
  })

  server.get<{ Querystring: Query }>('/index/recommended/home/products', request =>
    ok(pageFor(callerOf(request, world()), [...world().products.offers], request.query)))
  server.get<{ Querystring: Query }>('/index/recommended/category/products', (request) => {
    const kinds = kindsIn(Number(request.query.categoryId))
    return ok(pageFor(callerOf(request, world()), world().products.offers.filter(({ kind }) => kinds.includes(kind)), request.query))
  })
}
