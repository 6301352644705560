/*
 * Keeps the user's search history in step with the service and stores a copy of each loaded list
 * on the device. Loading happens when the page is shown and after a word is saved, while deletions
 * change the list directly once the service has confirmed them.
 */
import type { SearchedWord } from '@/api/searchWords'
import { onShow } from '@dcloudio/uni-app'
import { reactive, ref } from 'vue'
import { deleteAllKeywordHistory, deleteKeywordHistory, getKeywordHistory, saveKeywordHistory } from '@/api/searchWords'
import { useRetry } from '@/composables/loading/retry'
import { safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'

/** What the user searched for, as the service keeps it. Failures leave the list as it is. */
export function useKeywordHistory() {
  const app = useApp()
  const entries = ref<SearchedWord[]>([])
  /** Counts loads and deletions, so that an older list never comes back. */
  let changes = 0

  const load = useRetry(async () => {
    // If a load takes number 1 and a deletion raises the count to 2 before the answer arrives, the
    // answer is dropped, as it may still hold the deleted word.
    const own = ++changes
    // Without a login nothing is asked, and the false result ends the load below.
    const answer = app.isLogin && await getKeywordHistory()
    if (!answer || own !== changes)
      return
    entries.value = answer
    safeSetStorageSync('searchHistoryList', answer)
  })
  onShow(load)

  // The list is loaded again rather than extended here, because removal needs the id that comes
  // with each entry from the service.
  function save(keyword: string) {
    if (app.isLogin)
      saveKeywordHistory(keyword).then(load, () => {})
  }

  // The count goes up only after the service has agreed, so a failed deletion doesn't discard a
  // load under way.
  function remove({ id }: SearchedWord) {
    deleteKeywordHistory([id]).then(() => {
      pointReport.pageReport(`删除搜索历史记录_${id}`)
      changes++
      entries.value = entries.value.filter(entry => entry.id !== id)
    }, () => {})
  }

  function clear() {
    pointReport.pageReport('弹窗确认清空历史记录')
    deleteAllKeywordHistory().then(() => {
      changes++
      entries.value = []
      safeSetStorageSync('searchHistoryList', '')
    }, () => {})
  }

  return reactive({ entries, save, remove, clear })
}
