/*
 * Keeps the searched words in a reactive list. Guests' changes go through store, which writes the
 * list and the device's copy together, while a logged-in user's list is replaced by the service's
 * words whenever the page shows.
 */
import type { SearchedWord } from '@/api/searchWords'
import { onShow } from '@dcloudio/uni-app'
import { reactive, ref } from 'vue'
import { deleteKeywordHistory, getKeywordHistory } from '@/api/searchWords'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'

/** What was searched for: a user's words as the service keeps them, a guest's from this device. */
export function useShopHistory() {
  const app = useApp()
  const words = ref<SearchedWord[]>([])
  const stored = () => getStorageSync('searchHistoryList') || []

  function store(list: SearchedWord[]) {
    words.value = list
    safeSetStorageSync('searchHistoryList', list.length > 0 ? list : '')
  }

  store(app.isLogin ? [] : stored())
  // A failed request leaves the present list as it is.
  onShow(() => app.isLogin && getKeywordHistory().then(list => words.value = list ?? [], () => {}))

  // A repeated word moves to the front: b added to a, b, c gives b, a, c. Its id of 0 keeps it out
  // of the deletion request in remove.
  const add = (keyword: string) => store([{ id: 0, keyword }, ...stored().filter(word => word.keyword !== keyword)])

  async function remove(gone: SearchedWord[]) {
    const ids = gone.map(({ id }) => id).filter(id => app.isLogin && id > 0)
    if (ids.length > 0)
      await deleteKeywordHistory(ids)
    const left = words.value.filter(word => !gone.includes(word))
    if (app.isLogin)
      words.value = left
    else
      store(left)
  }

  return reactive({ words, add, remove })
}
