import type { GsChain } from '../../chains/engine'
import { crossSteps } from '../shared'

/** How users find products from the home page and in the zones it leads to, and buy them. */
export const chains = [
  {
    chain: '首页推荐-结算链路漏斗',
    steps: [
      { step: '1', action: 'homePageView', event: 'home_page_view', behavior: '进入首页' },
      { step: '2', action: 'homeRecommendProductView', event: 'home_recommend_product_view', behavior: '推荐商品曝光' },
      { step: '3', action: 'homeRecommendProductClick', event: 'home_recommend_product_click', behavior: '点击商品' },
      ...crossSteps('recommend', 4),
    ],
  },
  {
    chain: '首页推荐-各分类-结算链路漏斗',
    steps: [
      { step: '1', action: 'homePageView', event: 'home_page_view', behavior: '进入首页' },
      { step: '2', action: 'homeCategorySwitch', event: 'home_category_switch', behavior: '切换分类' },
      { step: '3', action: 'homeCategoryProductView', event: 'home_category_product_view', behavior: '分类推荐商品曝光' },
      { step: '4', action: 'homeCategoryProductClick', event: 'home_category_product_click', behavior: '分类页点击推荐商品' },
      ...crossSteps('category', 5),
    ],
  },
  {
    chain: '首页推荐-各分类-各推荐词-结算链路漏斗',
    steps: [
      { step: '1', action: 'homePageView', event: 'home_page_view', behavior: '进入首页' },
      { step: '2', action: 'homeCategorySwitch', event: 'home_category_switch', behavior: '切换分类' },
      { step: '3', action: 'homeRecommendKeywordClick', event: 'home_recommend_keyword_click', behavior: '点击推荐词' },
      { step: '4', action: 'homeSearchResultView', event: 'search_result_view', behavior: '搜索结果页曝光' },
      { step: '5', action: 'homeSearchResultProductClick', event: 'search_result_product_click', behavior: '点击搜索结果商品' },
      ...crossSteps('keyword', 6),
    ],
  },
  {
    chain: '首页推荐-各分类-推荐站点-结算链路漏斗',
    steps: [
      { step: '1', action: 'homePageView', event: 'home_page_view', behavior: '进入首页' },
      { step: '2', action: 'homeCategorySwitch', event: 'home_category_switch', behavior: '切换分类' },
      { step: '3', action: 'homeRecommendSiteClick', event: 'home_recommend_site_click', behavior: '点击推荐站点' },
      { step: '4', action: 'homeSiteProductClick', event: 'home_recommend_product_click', behavior: '点击商品' },
      ...crossSteps('site', 5),
    ],
  },
  {
    chain: '首页金刚区站点-结算链路漏斗',
    steps: [
      { step: '1', action: 'homePageView', event: 'home_page_view', behavior: '进入首页' },
      { step: '2', action: 'categorySiteListPageView', event: 'category_site_list_page_view', behavior: '站点内页' },
      ...crossSteps('gang', 4),
    ],
  },
  {
    chain: '煤炉专区-列表-结算链路漏斗',
    steps: [
      { step: '1', action: 'mercariPageView', event: 'mercari_page_view', behavior: '进入煤炉活动专区页面' },
      { step: '2', action: 'mercariProductClick', event: 'mercari_product_click', behavior: '煤炉活动专区商品点击' },
      ...crossSteps('mercari', 3),
    ],
  },
  {
    chain: '煤炉专区-搜索-结算链路漏斗',
    steps: [
      { step: '1', action: 'mercariPageView', event: 'mercari_page_view', behavior: '进入煤炉活动专区页面' },
      { step: '2', action: 'mercariSearchClick', event: 'mercari_search_click', behavior: '煤炉活动专区进入搜索页' },
      { step: '3', action: 'mercariSearch', event: 'mercari_search', behavior: '煤炉活动专区提交搜索' },
      { step: '4', action: 'mercariSearchProductView', event: 'mercari_search_product_view', behavior: '煤炉活动专区搜索结果页曝光' },
      { step: '5', action: 'mercariSearchProductClick', event: 'mercari_search_product_click', behavior: '煤炉活动专区点击搜索结果商品' },
      ...crossSteps('mercari_search', 6),
    ],
  },
  {
    chain: '骏河屋专区-结算链路漏斗',
    steps: [
      { step: '1', action: 'shopsSurugayaPageView', event: 'shopsSurugaya_page_view', behavior: '进入骏河屋活动专区' },
      { step: '2', action: 'shopsSurugayaProductView', event: 'shopsSurugaya_product_view', behavior: '骏河屋活动专区商品曝光' },
      { step: '2', action: 'shopsSurugayaProductClick', event: 'shopsSurugaya_product_click', behavior: '骏河屋活动专区商品点击' },
      ...crossSteps('shops_surugaya', 3),
    ],
  },
  {
    chain: 'Colleize专区-结算链路漏斗',
    steps: [
      { step: '1', action: 'colleziePageView', event: 'collezie_page_view', behavior: '进入Colleize专区页面' },
      { step: '2', action: 'collezieProductView', event: 'collezie_product_view', behavior: 'Colleize活动专区商品曝光' },
      { step: '2', action: 'collezieProductClick', event: 'collezie_product_click', behavior: 'Colleize活动专区商品点击' },
      ...crossSteps('collezie', 3),
    ],
  },
] as const satisfies GsChain[]
