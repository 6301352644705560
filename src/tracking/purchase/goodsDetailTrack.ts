import { emitChainEvents } from '../chains/showChain'
import { cartFunnel, categoryFunnel, clearHomeSourceIdentity, getHomeSourceIdentity, getSearchSourcePageLabel, homeFunnel, personalFunnel, searchFunnel, trackProductDetailView } from '../funnels'
import { resolveDetailSourcePageLabel } from '../funnels/detailSourcePage'
import { pointReport } from '../pointReport'

/** What the address of a product's page tells of the way to it. */
export interface Way {
  fromChain?: string
  gsChain?: string
  sourcePage?: string
  /** What the user last searched for; not from the address. */
  searchValue?: string
}

interface Viewed {
  goodsId: string
  site: string
  /** New, used, to be reserved and the like, in words. */
  productType: string
  category: string
  /** In words. */
  freight: string
}

/** A product's page opens from a block that is followed; nothing is chosen yet. */
export const reportDetailShowChain = ({ fromChain }: Way, goodsId = '') => emitChainEvents('detail_show_chain_', fromChain, { goodsId, skuId: '0' })

/** The amount that a text names, else the text. */
export const extractFreightNumber = (text: string) => text.match(/\d+(?:,\d{3})*(?:\.\d+)?/)?.[0].replaceAll(',', '') ?? text.trim()

function getDetailSourcePageLabel(gsChain?: string): string {
  if (searchFunnel.isSource(gsChain))
    return getSearchSourcePageLabel(searchFunnel.resolveEntry(gsChain))
  const funnel = [homeFunnel, categoryFunnel, personalFunnel].find(({ isSource }) => isSource(gsChain))
  if (funnel)
    return funnel.labels[funnel.resolveEntry(gsChain)] ?? ''
  return cartFunnel.isSource(gsChain) ? cartFunnel.label : ''
}

/** What led to the product: a search word, say. */
function getSourceIdentity({ gsChain, searchValue = '' }: Way): string {
  if (!searchFunnel.isSource(gsChain))
    return homeFunnel.isSource(gsChain) ? getHomeSourceIdentity() : ''
  const keyword = searchFunnel.checkoutContext.get()?.search_keyword || searchValue
  if (!keyword)
    console.warn('[来源标识诊断] 搜索链路未取到搜索关键词', gsChain)
  return keyword
}

/** The user sees a product. Its page tells this once. */
export function reportDetailView(way: Way, { goodsId, site, productType, category, freight: freightText }: Viewed) {
  const { gsChain, sourcePage } = way
  try {
    const identity = getSourceIdentity(way)
    const freight = extractFreightNumber(freightText)
    trackProductDetailView({ product_id: goodsId, site_id: site, source_id: identity, product_type: productType, product_category: category, freight })
    const params = {
      商品ID: goodsId,
      所属站点: site,
      来源页面: resolveDetailSourcePageLabel(sourcePage) || getDetailSourcePageLabel(gsChain) || identity,
      来源标识: identity,
      商品类型: productType,
      商品品类: category,
      日本国内运费: freight,
    }
    pointReport.event('product_detail_page_view', params)
    if (homeFunnel.isSource(gsChain))
      clearHomeSourceIdentity()
    if (goodsId)
      searchFunnel.track('productDetailPageViewDetailRecommendStep1', params)
  }
  catch (error) {
    console.error('reportDetailView error:', error)
  }
}
