import { crossSteps } from '../shared'

/** How users find products by searching, from a seller or among recommendations, and buy them. */
export const chains = [
  {
    chain: '搜索-结算链路漏斗',
    steps: [
      { step: '1', action: 'searchPageView', event: 'search_page_view', behavior: '进入搜索页' },
      { step: '2', action: 'searchKeywordSubmit', event: 'search_keyword_submit', behavior: '提交搜索' },
      { step: '3', action: 'searchResultView', event: 'search_result_view', behavior: '搜索结果页曝光' },
      { step: '4', action: 'searchResultProductClick', event: 'search_result_product_click', behavior: '点击搜索结果商品' },
      ...crossSteps('keyword', 5),
    ],
  },
  {
    chain: '卖家详情-结算链路漏斗',
    steps: [
      { step: '1', action: 'sellerDetailPageView', event: 'seller_detail_page_view', behavior: '卖家详情页曝光' },
      { step: '2', action: 'sellerDetailProductClick', event: 'seller_detail_product_click', behavior: '点击查看商品' },
      ...crossSteps('seller', 3),
    ],
  },
  {
    chain: '支付成功页推荐-结算链路漏斗',
    steps: [
      { step: '1', action: 'payResultPageView', event: 'pay_success_page_view', behavior: '支付成功页曝光' },
      { step: '2', action: 'paySuccessRecommendProductClick', event: 'pay_success_recommend_product_click', behavior: '点击查看推荐商品' },
      ...crossSteps('pay_recommend', 3),
    ],
  },
  {
    chain: '详情页推荐-结算链路漏斗',
    steps: [
      { step: '1', action: 'productDetailPageViewDetailRecommendStep1', event: 'product_detail_page_view', behavior: '详情页曝光' },
      { step: '2', action: 'productDetailRecommendExposure', event: 'product_detail_recommend_product_exposure', behavior: '商品推荐曝光' },
      { step: '3', action: 'productDetailRecommendClick', event: 'product_detail_recommend_product_click', behavior: '点击查看推荐商品' },
      { step: '4', action: 'productDetailPageViewDetailRecommend', event: 'product_detail_page_view', behavior: '推荐商品详情页曝光' },
      ...crossSteps('detail_recommend', 4, 'addCartClick'),
    ],
  },
  {
    chain: '识图搜索-结算链路漏斗',
    steps: [
      { step: '1', action: 'searchImageSubmitClick', event: 'search_image_submit_click', behavior: '点击识图按钮' },
      { step: '2', action: 'searchImageResultView', event: 'search_image_result_view', behavior: '识图搜索结果页' },
      { step: '3', action: 'searchImageProductClick', event: 'search_image_product_click', behavior: '点击以图识图商品' },
      ...crossSteps('image', 4),
    ],
  },
] as const
