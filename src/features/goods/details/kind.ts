import type { FieldGroups } from '../loader/compare'
import type { Load } from '../loader/productDetailComparator'
import type { Entry, GoodsQuery } from './entry'
import type { LookUps } from './lookUps'
import type { Product } from './product'
import type { Selection } from './selection'
import type { Goods, Wanted } from '@/domain/goods/goods'
import type { GoodsRecord } from '@/domain/goods/read'
import type { Circumstances, Section } from '@/domain/goods/sections'
import type { SellerCard } from '@/domain/goods/sellerCard'
import type { ProductSeller } from '@/domain/product/product'
import type { SiteRecord } from '@/domain/sites/site'
import { buildRequestParams, getGoodsDetailsOld } from '@/composables/goods/requests'
import { readGoods } from '@/domain/goods/read'
import { sectionsOf } from '@/domain/goods/sections'
import { sellerCardOf } from '@/domain/goods/sellerCard'
import { detailsPage } from '@/domain/links/goodsPage'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { fieldGroups } from './fieldGroups'

/** Where the page of built-in sites and that of template sites differ. What follows from the product alone goes by `goods.template`. */
export interface PageKind {
  /** What funnels call it. */
  name: 'goods_details' | 'template'
  path: string
  /** Its site is the current one while it is in front; else the one that was current before stays so. */
  takesSite: boolean
  fieldGroups: FieldGroups
  callsFor: (wanted: Wanted, type: string, options: GoodsQuery, enableCache: boolean) => Load
  read: (record: GoodsRecord, wanted: Wanted) => Goods
  sectionsOf: (goods: Goods, circumstances: Circumstances, site: Partial<SiteRecord>) => Section[]
  sellerCardOf: (goods: Goods, seller: ProductSeller, site: Partial<SiteRecord>) => SellerCard | undefined
  /** What it looks up in its own way. */
  useLookUps?: (entry: Entry, product: Product, selection: Selection) => Pick<LookUps, 'reply' | 'related'>
}

export const builtInKind: PageKind = {
  name: 'goods_details',
  path: detailsPage,
  takesSite: true,
  fieldGroups,
  callsFor(wanted, type, { from, orderId }, enableCache) {
    const isOwnCallOnly = from === 'review' || isSameSite(wanted.site, 'BUNJANG')
    return {
      query: isOwnCallOnly ? undefined : { ...buildRequestParams(wanted, type), enableCache },
      askSite: () => getGoodsDetailsOld(wanted, type, orderId),
    }
  },
  read: (record, wanted) => readGoods(record, wanted, $t),
  sectionsOf,
  sellerCardOf,
}
