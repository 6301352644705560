import type { ProductDetail, ZozotownProduct } from '../product/product'
import type { Goods, Wanted } from './goods'
import type { TextOf } from './sites'
import { normalizeSiteValue } from '../sites/siteList'
import { readCommon } from './common'
import { siteReaders } from './sites'
import { readZozotown } from './zozotown'

export type GoodsRecord = ProductDetail | ZozotownProduct

/** The product that a record of the service tells of. The record stays as it is, so that a later one can be compared with it. */
export function readGoods(record: GoodsRecord, wanted: Wanted, textOf: TextOf): Goods {
  const site = normalizeSiteValue(wanted.site)
  if (site === 'ZOZOTOWN')
    return readZozotown(record as ZozotownProduct, wanted.id, textOf)
  const common = readCommon(record as ProductDetail, site, wanted.id)
  return { ...common, ...siteReaders[site]?.(record as ProductDetail, common, textOf) }
}
