import type { SearchedWord } from '@/api/searchWords'
import { onShow } from '@dcloudio/uni-app'
import { reactive, ref } from 'vue'
import { deleteAllKeywordHistory, deleteKeywordHistory, getKeywordHistory, saveKeywordHistory } from '@/api/searchWords'
import { useRetry } from '@/composables/loading/retry'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'

const kept = (): SearchedWord[] => getStorageSync('searchHistoryList') || []

/** The words that were searched for: a user's as the service has them, a guest's from this phone. */
export function useSearchHistory() {
  const app = useApp()
  const words = ref(kept())
  /** Counts loads and changes, so that an older list never comes back. */
  let changes = 0

  function show(list: SearchedWord[]) {
    changes++
    words.value = list
    safeSetStorageSync('searchHistoryList', list.length ? list : '')
  }

  const load = useRetry(async () => {
    const own = ++changes
    const { token } = app
    const answer = app.isLogin ? await getKeywordHistory() : kept()
    // Who has logged out meanwhile leaves nothing behind.
    if (answer && own === changes && app.token === token)
      show(answer)
  })
  onShow(load)

  return reactive({
    words,
    /** Has the service keep a word of a user. */
    save(keyword: string) {
      if (app.isLogin)
        saveKeywordHistory(keyword).then(load, () => {})
    },
    /** Keeps a word on the phone, which a user has until the service's list is next read. */
    add: (keyword: string) => show([{ id: 0, keyword }, ...kept().filter(word => word.keyword !== keyword)]),
    async remove(gone: SearchedWord[]) {
      const ids = gone.map(({ id }) => id).filter(id => app.isLogin && id > 0)
      const keywords = gone.map(({ keyword }) => keyword)
      if (ids.length > 0)
        await deleteKeywordHistory(ids)
      show(kept().filter(({ keyword }) => !keywords.includes(keyword)))
    },
    async clear() {
      await deleteAllKeywordHistory()
      show([])
    },
  })
}
