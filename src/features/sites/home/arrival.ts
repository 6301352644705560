import type { SiteRecord } from '@/domain/sites/site'
import { onLoad, onShow } from '@dcloudio/uni-app'
import { computed, watch } from 'vue'
import { useQuery } from '@/composables/navigation/query'
import { uigo } from '@/composables/navigation/uigo'
import { categoryPage, searchPage } from '@/config/pages'
import { normalizeSiteValue } from '@/domain/sites/siteList'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'
import { fetchOriginSiteList } from '@/store/siteList'
import { clearHomeEntryContextOnExternalEntry, reportSiteList } from '@/tracking/funnels'
import { buildDetailSourcePageQuery } from '@/tracking/funnels/detailSourcePage'
import { useOwnSite } from '../ownSite'

/** Phones drop a change of page that comes while this one slides in. */
const slideTime = 200

/** Which site the page is the home of. One that has no home is entered by its categories. */
export function useHomeArrival() {
  const app = useApp()
  const query = useQuery()
  const { fromChain, gsChain } = query

  // A page whose address names no site goes along with a choice that was made above it.
  onShow(() => {
    if (!query.siteValue && app.currentSiteInfo.isTempBasedSite)
      follow(app.currentSiteValue)
    useSearch().SET_BACK_SEARCH_TRIGGER(true)
  })

  const { site: ownSite, routeSiteValue } = useOwnSite(query.siteValue)
  const site = computed(() => ownSite.value?.isTempBasedSite ? ownSite.value : undefined)

  function follow(siteValue: string) {
    routeSiteValue.value = siteValue
  }

  watch(() => app.siteDataReady && !site.value && ownSite.value?.value, (siteValue, _, onCleanup) => {
    if (!siteValue)
      return
    const timer = setTimeout(() => uigo({ type: 'closePageGo', path: categoryPage, data: { siteValue, fromChain, gsChain, ...buildDetailSourcePageQuery() } }), slideTime)
    onCleanup(() => clearTimeout(timer))
  }, { immediate: true })

  onLoad(() => {
    clearHomeEntryContextOnExternalEntry(query)
    // The page that takes its place reports for itself.
    if (site.value || !app.siteDataReady)
      reportSiteList(normalizeSiteValue(routeSiteValue.value))
  })

  return {
    /** Absent until the site list has come, and while the page is about to go. */
    site,
    /** The same once the list is there; rejects when it can't be had. */
    async findSite() {
      if (!app.siteDataReady)
        await fetchOriginSiteList()
      return site.value ?? null
    },
    /** Takes the answer of the site picker. */
    changeSite: (chosen?: SiteRecord) => chosen ? follow(chosen.value) : uigo({ type: 'closePageGo', path: searchPage, data: { isAllSearch: true } }),
  }
}
