import type { Routes } from '.'
import type { ListedProduct } from '@/domain/product'
import { callerOf } from '../caller'
import { ok } from '../envelope'
import { pageOf } from '../page'
import { listed } from '../records/listed'

/** On the home page these sites tell a reduction as what is left of ten: 20 % off is 8. */
const inTenths = ['mercari', 'PAYPAY', 'SURUGA']

const featured = (product: ListedProduct): ListedProduct =>
  product.discount && inTenths.includes(product.originSite!)
    ? { ...product, discount: String((100 - Number(product.discount)) / 10) }
    : product

export const home: Routes = (server, world) => {
  server.get<{ Querystring: { page?: string, limit?: string } }>('/index/recommended/home/products', (request) => {
    const { offers } = world().products
    // The Korean market is only for users whose parcels can come from there.
    const korea = callerOf(request, world())?.info.transferType === 0
    const shown = offers
      .filter(({ site, price, pictures }) => price && pictures.length && (korea || site !== 'BUNJANG'))
      // From every site in turn.
      .sort((one, other) => one.number % 1000 - other.number % 1000)
    const page = pageOf(shown, request.query)
    return ok({ ...page, list: page.list.map(offer => featured(listed(offer))) })
  })
}
