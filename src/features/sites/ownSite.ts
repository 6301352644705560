import { onShow } from '@dcloudio/uni-app'
import { computed, ref, watch } from 'vue'
import { findSiteByValue } from '@/domain/sites/siteList'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'

/** The site that a page is the entrance of. It keeps to it while pages above make others current, and takes it back when it is shown. */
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

  const makeCurrent = () => app.setSiteValue(site.value?.value ?? '')
  watch(() => site.value?.value, makeCurrent)

  onShow(() => {
    makeCurrent()
    search.SET_SEARCH_ALL(false)
    search.SET_VALUE('')
  })

  return { site, routeSiteValue }
}
