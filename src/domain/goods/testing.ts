import type { ProductDetail, ZozotownProduct } from '../product/product'
import { readGoods } from './read'

/** For tests: the goods of a record that says only what matters to the case. Texts are their keys. */
export const goodsOn = (site: string, record: Partial<ProductDetail> | Partial<ZozotownProduct> = {}, id = 'asked') =>
  readGoods({ productInfo: {}, ...record }, { site, id }, key => key)
