import type { Ref } from 'vue'
import type SearchHeader from '@/modules/searchHeader/SearchHeader.vue'
import { onHide, onShow } from '@dcloudio/uni-app'
import { computed, watch } from 'vue'
import { useLater } from '@/composables/ui/later'
import { useGuide } from '@/store/guide'

/** What may greet the user on the search page: the guide for newcomers, and a moment after each arrival the staff's notice. */
export function useGreetings(header: Ref<InstanceType<typeof SearchHeader> | undefined>, notice: Ref<{ checkNeedShow: () => void } | undefined>) {
  const guide = useGuide()
  const isGuideDone = computed(() => guide.guideConfig.search.completed)

  watch([isGuideDone, header], async () => {
    const { switchSite, translate } = (!isGuideDone.value && await header.value?.getSearchInputRect()) || {}
    if (switchSite && translate)
      guide.updateHighlights({ pageKey: 'search', stepIndex: 0, highlights: [switchSite, translate] })
  })

  const { later, stop } = useLater()
  onShow(() => later(() => notice.value?.checkNeedShow(), 200))
  onHide(stop)

  return { isGuideDone }
}
