import type { Question } from './askSite'
import type { Batch } from './batch'
import type { SearchedSite } from '@/api/sites'
import type { ListedProduct } from '@/domain/product/product'
import { onScopeDispose, ref, shallowRef } from 'vue'
import { sensitiveWordFeedback } from '@/modules/goodsList/fetchGoodsData'
import { useGoodsPages } from '@/modules/goodsList/goodsPages'
import { sleep } from '@/utils/sleep'
import { askSite } from './askSite'
import { startBatch } from './batch'

/**
 * The results of several sites as one paged list, which grows while a page is still coming. `question` is read at each
 * page: when it changes, `reload`. `onFirstPage` hears how many goods that brought.
 */
export function useMergedResults(question: () => Omit<Question, 'page'> & { sites: SearchedSite[] }, onFirstPage: (count: number) => void) {
  const targetKeyword = ref('')
  const failedSites = shallowRef<SearchedSite[]>([])
  let newest: Batch<ListedProduct> | undefined

  const list = useGoodsPages(async ({ page }, show) => {
    const { sites, ...asked } = question()
    newest?.cancel()
    // Sites without a translation leave that of the others, but nothing stays of an earlier search.
    if (page === 0) {
      targetKeyword.value = ''
      failedSites.value = []
    }
    const batch = startBatch({
      sites,
      show,
      async ask({ originSite }) {
        const answer = await askSite(originSite, { ...asked, page })
        if (newest === batch)
          targetKeyword.value = answer.meta?.targetKeyword || targetKeyword.value
        return answer
      },
    })
    newest = batch
    const { items, hasMore, failures } = await batch.done
    if (newest !== batch)
      return null
    failedSites.value = failures.map(({ site }) => site)
    const errors = failures.map(({ error }) => error)
    const failure = errors.find(sensitiveWordFeedback) ?? (errors.length === sites.length && errors[0])
    if (failure)
      throw failure
    if (page === 0)
      onFirstPage(items.length)
    return { list: items, hasMore }
  }, { firstPage: 0, limit: 40 })

  // Old goods would stand among the new ones while those trickle in.
  list.refresh = async () => {
    list.reload()
    return true
  }

  const { more } = list
  list.more = async () => {
    newest?.giveWay()
    // The list takes what has come.
    await sleep(0)
    return more()
  }

  onScopeDispose(() => {
    newest?.cancel()
    newest = undefined
  })
  return { list, targetKeyword, failedSites }
}
