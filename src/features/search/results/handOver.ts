import { onMounted, ref } from 'vue'
import { useQuery } from '@/composables/navigation/query'
import { uigo } from '@/composables/navigation/uigo'
import { allSiteResultsPage } from '@/config/pages'
import { isSameSite } from '@/domain/sites/siteList'
import { useSearch } from '@/store/search'
import { resultsAddress } from '@/tracking/purchase/journey'

/** The results of all sites take this page's place when its address says so, or when the user chooses them. */
export function useHandOver() {
  const { siteValue, gsChain } = useQuery()
  const isHandedOver = ref(isSameSite(siteValue, 'all'))

  function goToAllSites() {
    isHandedOver.value = true
    useSearch().SET_SEARCH_ALL(true)
    // It is still the same search, however it began.
    uigo({ type: 'closePageGo', path: resultsAddress(allSiteResultsPage, { gsChain }) })
  }

  onMounted(() => isHandedOver.value && goToAllSites())
  return { isHandedOver, goToAllSites }
}
