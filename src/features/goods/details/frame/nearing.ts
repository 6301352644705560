import type { GoodsPage } from '../page'
import type { Layout } from './offsets'
import { searchFunnel } from '@/tracking/funnels'
import { pointReport } from '@/tracking/pointReport'
import { isNear } from './offsets'

/** What is loaded and reported once the user gets near a section. The function that it gives ends when the answers are in. */
export function useNearing({ entry, lookUps, reports }: GoodsPage) {
  let isExposed = false

  function reportExposure() {
    isExposed = true
    const told = { 当前推荐所属商品ID: reports.cptProductId.value, 所属站点: entry.site.value }
    searchFunnel.track('productDetailRecommendExposure', told)
    pointReport.event('product_detail_recommend_product_exposure', told)
  }

  return (offset: number, layout: Layout) => {
    if (!isExposed && lookUps.related.value.length > 0 && isNear('past3', offset, layout, -10))
      reportExposure()
    return Promise.all([
      isNear('past1', offset, layout, 0) && lookUps.getMercariSellerInfo(),
      isNear('past2', offset, layout, 100) && lookUps.getMercariCommentsV2(),
      isNear('past3', offset, layout, 150) && lookUps.getMercariSimilarItemV2(),
    ])
  }
}
