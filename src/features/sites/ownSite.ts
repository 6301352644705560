import { onShow } from '@dcloudio/uni-app'
import { computed, ref } from 'vue'
import { usePageSite } from '@/composables/navigation/pageSite'
import { findSiteByValue } from '@/domain/sites/siteList'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'

/** The site that a page is the entrance of. It keeps to it while pages above make others current. */
export function useOwnSite(siteValue?: string) {
  const app = useApp()
  const search = useSearch()
  const routeSiteValue = ref(siteValue || app.currentSiteValue)
  const siteAtStart = app.currentSiteValue

  const site = computed(() => {
    const known = findSiteByValue(app.siteData, routeSiteValue.value)
    const isAwaited = app.siteDataStatus === 'idle' || app.siteDataStatus === 'loading'
    return known ?? (isAwaited ? null : findSiteByValue(app.siteData, siteAtStart) ?? app.siteData[0])
  })

  usePageSite(() => site.value?.value)
  onShow(() => {
    search.SET_SEARCH_ALL(false)
    search.SET_VALUE('')
  })

  return { site, routeSiteValue }
}
