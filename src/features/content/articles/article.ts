/*
 * Loads an article and keeps its id for the page. An id is taken over at once, while a key is
 * looked up during the first load; with neither, the page is left after mounting. `onShow` does
 * the loading, as `immediate` is off.
 */
import type { Article } from '@/api/articles'
import { onShow } from '@dcloudio/uni-app'
import { onMounted, ref } from 'vue'
import { resolveAgreementArticleId } from '@/api/agreements'
import { getArticleDetails } from '@/api/articles'
import { getNewsRead } from '@/api/notices'
import { useLoad } from '@/composables/loading/load'
import { loadWithRetry } from '@/composables/loading/retry'
import { uigo } from '@/composables/navigation/uigo'
import { RequestError } from '@/request/error'
import { useApp } from '@/store/app'

/** The article that a page names by its id, or by the key of an agreement. It is loaded whenever the page is shown. */
export function useArticle({ id, key }: { id?: string, key?: string }) {
  const app = useApp()
  const articleId = ref<Article['id']>('')

  function setArticleId(id: Article['id']) {
    articleId.value = id
    // The unread count is fetched again only after the article has been marked as read; a failed
    // mark is ignored.
    if (id && app.isLogin)
      getNewsRead(id).then(() => loadWithRetry(app.getNewsUnreadNum), () => {})
  }

  async function resolveByKey(key: string) {
    setArticleId(await resolveAgreementArticleId(key).catch(() => ''))
    if (!articleId.value)
      throw new RequestError('refused', '获取协议信息失败')
  }

  const article = useLoad(async () => {
    // An id already found isn't looked up again, whereas a failed lookup leaves it empty and is
    // retried at the next show.
    if (!articleId.value && id === undefined && key)
      await resolveByKey(key)
    return articleId.value ? getArticleDetails({ id: articleId.value }) : null
  }, { immediate: false, silent: true })

  if (id !== undefined)
    setArticleId(id)
  else if (!key)
    onMounted(() => uigo('goback'))
  onShow(article.reload)

  return { articleId, article }
}
