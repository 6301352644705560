import type { PageKind } from '../details/kind'
import type { ProductDetail } from '@/domain/product/product'
import { getUnifiedProductDetail } from '@/api/productDetails'
import { readTemplateGoods } from '@/domain/goods/template/read'
import { templateSections, templateSellerCard } from '@/domain/goods/template/sections'
import { templatePage } from '@/domain/links/goodsPage'
import { fieldGroups } from './fieldGroups'
import { useTemplateLookUps } from './lookUps'

/** The page of the sites that the service describes. Their keys go to the service as the address spells them. */
export const templateKind: PageKind = {
  name: 'template',
  path: templatePage,
  takesSite: false,
  fieldGroups,
  callsFor: ({ id, site: originSite }, type, _, enableCache) => ({
    query: { id, type, originSite, url: '', itemType: '', enableCache },
    askSite: () => getUnifiedProductDetail({ productId: id, originSite }),
  }),
  read: (record, wanted) => readTemplateGoods(record as ProductDetail, wanted),
  sectionsOf: templateSections,
  sellerCardOf: templateSellerCard,
  useLookUps: useTemplateLookUps,
}
