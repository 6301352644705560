import type { SearchedWord } from '@/api/searchWords'
import { reactive, ref } from 'vue'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'

/** The earlier keywords that are kept on the phone, which is all that guests have. */
export function useKeptHistory() {
  const entries = ref<SearchedWord[]>(getStorageSync('searchHistoryList') || [])

  function keep(rest: SearchedWord[]) {
    entries.value = rest
    safeSetStorageSync('searchHistoryList', rest.length ? rest : '')
  }

  return reactive({
    entries,
    remove: ({ keyword }: SearchedWord) => keep(entries.value.filter(entry => entry.keyword !== keyword)),
    clear: () => keep([]),
  })
}
