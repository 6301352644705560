import type { HomeCategory } from '@/domain/home/home'
import type { ListedProduct } from '@/domain/product/product'
import { consumeHomeDetailReturn, resolveHomeEntryFromRoute, setHomeEntryContext } from './entry'
import { homeFunnel } from './funnel'

/** The home page comes to the front. */
export function reportHome() {
  setHomeEntryContext('recommend')
  homeFunnel.track('homePageView', { 入口来源: consumeHomeDetailReturn() ? '商详页返回' : '首页推荐' })
}

/** Another of its tabs is chosen; the first one is the home page itself, all others are categories. */
export function reportHomeTab(from: string, to: string, index: number) {
  setHomeEntryContext(index === 0 ? 'recommend' : 'category')
  homeFunnel.track('homeCategorySwitch', { 切换前分类: from, 切换后分类: to, 分类位置: index })
}

type Feed = 'recommend' | 'category'

/** The first products of the home page or of a category arrive. */
export function reportHomeFeed(feed: Feed) {
  setHomeEntryContext(feed)
  homeFunnel.track(feed === 'recommend' ? 'homeRecommendProductView' : 'homeCategoryProductView')
}

/** One of them is opened. Gives the entry that its page goes on with. */
export function reportHomeFeedClick(feed: Feed, { id, externalId, originSite }: ListedProduct, categoryName?: string | null) {
  const product = { 商品ID: id || externalId, 所属站点: originSite }
  const entry = feed === 'recommend' ? feed : resolveHomeEntryFromRoute() || feed
  setHomeEntryContext(entry)
  if (feed === 'recommend')
    homeFunnel.track('homeRecommendProductClick', { ...product, home_category: categoryName || '首页' })
  else
    homeFunnel.track('homeCategoryProductClick', { ...product, 分类名称: categoryName || originSite })
  return entry
}

type Recommendation = NonNullable<HomeCategory['recommendList']>[number]

/** A search word or site that a category recommends is chosen. Gives the entry that its page goes on with. */
export function reportHomeRecommendation({ type, keyword, name, siteInfo }: Recommendation, category: HomeCategory, currentSiteName = '全站') {
  const entry = type === 'keyword' ? 'keyword' : 'site'
  const place = { 分类名称: category.categoryName, 分类ID: category.categoryId }
  setHomeEntryContext(entry)
  if (entry === 'keyword')
    homeFunnel.track('homeRecommendKeywordClick', { 推荐词: keyword || name, 当前搜索的站点: siteInfo?.Text || siteInfo?.value || currentSiteName, ...place })
  else
    homeFunnel.track('homeRecommendSiteClick', { 推荐站点: name || siteInfo?.value, ...place })
  return entry
}
