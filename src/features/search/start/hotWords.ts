/*
 * Loads the groups of popular search words and offers the words of one group at a time. The chosen
 * tag decides which group that is, and the general group serves when no tag matches. The groups
 * are loaded whenever the page is shown, and everything else is computed from them and
 * `selectedId`.
 */
import type { HotKeywordGroup } from '@/api/searchWords'
import { onShow } from '@dcloudio/uni-app'
import { computed, reactive, ref, watch } from 'vue'
import { returnHotKeywordList } from '@/api/searchWords'
import { useRetry } from '@/composables/loading/retry'
import { useSearch } from '@/store/search'

export interface HotWord { title: string, hot: boolean }

/**
 * The popular words come first and are marked hot. A missing group or list gives no words.
 */
const wordsOf = (group?: HotKeywordGroup): HotWord[] => [
  ...(group?.popularSearchKeywordList ?? []).map(({ searchKeyword }) => ({ title: searchKeyword, hot: true })),
  ...(group?.commonSearchKeywordList ?? []).map(({ searchKeyword }) => ({ title: searchKeyword, hot: false })),
]

/** What many look for: anywhere, or on the site whose tag is chosen. */
export function useHotWords() {
  const search = useSearch()
  const groups = ref<HotKeywordGroup[]>([])
  // 0 stands for no chosen tag.
  const selectedId = ref(0)

  const general = computed(() => groups.value.find(({ isSite }) => !isSite))
  const tags = computed(() => groups.value.filter(({ status, isSite }) => status && isSite))
  const selected = computed(() => tags.value.find(({ siteId }) => siteId === selectedId.value))

  onShow(useRetry(async () => {
    // An answer of null or undefined keeps the groups that were loaded before.
    groups.value = await returnHotKeywordList() ?? groups.value
    // Without general words to fall back on, the first tag is chosen so that the page isn't left
    // empty; if there are no tags either, the choice is 0.
    if (!general.value && !selected.value)
      selectedId.value = tags.value[0]?.siteId ?? 0
  }))
  // Leaving the search of all sites drops the chosen tag, which brings back the general words.
  watch(() => search.isAllSearch, isOn => isOn || (selectedId.value = 0))

  return reactive({
    tags,
    selectedId,
    selected,
    hasGeneralWords: computed(() => wordsOf(general.value).length > 0),
    words: computed(() => wordsOf(selected.value ?? general.value)),
  })
}
