import type { FilterSelection } from '@/domain/search/filters'
import type { SortChoice } from '@/domain/search/sorts'
import type { SiteRecord } from '@/domain/sites/site'
import { computed, shallowRef } from 'vue'
import { usePageSite } from '@/composables/navigation/pageSite'
import { supportsSelloutFilter } from '@/domain/search/platform'
import { searchConfigOf } from '@/domain/search/searchConfig'
import { SHOPS_ONLY } from '@/domain/search/siteTables'
import { sortAmong } from '@/domain/search/sorts'
import { findSiteByValue } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'
import { useLinkedFilters } from '../linkedFilters'

/** Has the header show a page's own search of one site again. */
export function showInHeader({ keyword, translate }: { keyword: string, translate: boolean }) {
  const search = useSearch()
  search.SET_VALUE(keyword)
  search.SET_TRANSLATE(translate)
  search.SET_SEARCH_ALL(false)
}

/**
 * What the page asks of its site. It is the page's own: pages that open above it change the stores, and its next page
 * of results must still be of the same search.
 */
export function useQuestion() {
  const app = useApp()
  const search = useSearch()

  /** The search in the header, with what was last chosen on the site. */
  function fromStores(site: string) {
    const { filters = {}, sort } = search.siteFilterCache[site] ?? {}
    const sellout = supportsSelloutFilter(site) && { onSale: search.sellout || undefined }
    return { site, keyword: search.searchValue, translate: search.openTranslate, sort, filters: { ...filters, ...sellout } as FilterSelection }
  }

  const asked = shallowRef(fromStores(app.currentSiteValue))
  const record = computed((): SiteRecord => findSiteByValue(app.siteData, asked.value.site) ?? { value: asked.value.site })
  const config = computed(() => searchConfigOf(record.value, $t))
  usePageSite(() => asked.value.site)
  /** They hold for this search alone, unless the user confirms them. */
  const linked = useLinkedFilters(asked.value.site, { mercariType: SHOPS_ONLY })

  function choose(choice: { sort?: SortChoice, filters?: FilterSelection }) {
    if (choice.filters)
      linked.value = {}
    asked.value = { ...asked.value, ...choice }
    const { site, sort, filters } = asked.value
    search.SET_SITE_FILTER_CACHE({ siteValue: site, sort, filters })
    if (supportsSelloutFilter(site))
      search.SET_SELLOUT(filters.onSale === true)
  }

  return {
    /** Replaced whenever the results have to be asked for anew. */
    asked,
    record,
    question: computed(() => ({
      ...asked.value,
      config: config.value,
      sort: sortAmong(config.value.sortOptions, asked.value.sort),
      filters: { ...asked.value.filters, ...linked.value },
    })),
    choose,
    followSite(site: string) {
      linked.value = {}
      asked.value = fromStores(site)
    },
    followText: () => asked.value = { ...asked.value, keyword: search.searchValue, translate: search.openTranslate },
    restoreStores: () => showInHeader(asked.value),
  }
}
