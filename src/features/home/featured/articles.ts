/*
 * Keeps the paged list of recommended articles, opens one on a tap, and brings its visit count up
 * to date afterwards. Opening sets a flag; when the home page is shown again with that flag set,
 * the first page is fetched once more and only the counts are merged into the list.
 */
import type { ListedArticle } from '@/api/articles'
import { watch } from 'vue'
import { getRecommendArticle } from '@/api/articles'
import { usePagedList } from '@/composables/loading/paging'
import { retryAllAfter } from '@/composables/loading/retry'
import { uigo } from '@/composables/navigation/uigo'
import { pointReport } from '@/tracking/pointReport'
import { Debounce } from '@/utils/debounce'
import { feedLimit } from '../productFeed'
import { useHomeScroll } from '../scrolling/position'

/** The feed of articles. Who comes back from one finds the visit counted, and all in its place. */
export function useArticleFeed() {
  const { isShown } = useHomeScroll()
  const articles = usePagedList(getRecommendArticle, { limit: feedLimit })
  retryAllAfter(articles)
  // They are at hand when the user turns to them.
  articles.more()
  let isReading = false

  const openArticle = Debounce(({ id }: ListedArticle) => {
    if (!id)
      return console.warn('文章ID不存在，无法跳转详情页')
    pointReport.event('首页精选文章点击', `文章【${id}】被点击`)
    // Takes the result of the navigation, so a jump that didn't happen causes no refresh later.
    isReading = uigo({ path: '/subPackages/pagesOther/news_details/index', data: { id } })
  })

  async function updateVisits() {
    const { list } = await getRecommendArticle({ page: 1, limit: feedLimit })
    const visits = new Map(list.map(({ id, visit }) => [id, visit]))
    // Only the newest first page is asked for; articles missing from it keep their count. Entries
    // are replaced one by one, and only where the count differs, so the list isn't loaded anew.
    for (const article of articles.batches.flat()) {
      const visit = visits.get(article.id) ?? article.visit
      if (article.id && visit !== article.visit)
        articles.replace(article, { ...article, visit })
    }
  }

  watch(isShown, () => {
    if (!isShown.value || !isReading)
      return
    // Reset before the request, so showing the page again without opening an article asks nothing.
    isReading = false
    updateVisits().catch(() => {})
  })

  return { articles, openArticle }
}
