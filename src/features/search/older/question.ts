/*
 * Holds what an older list currently asks of its site. The first question is built from the search
 * store plus the filters and sort kept for this site and list. Choices update what is kept and
 * replace `asked`; `question` is computed from it, with the linked filters laid over the chosen
 * ones.
 */
import type { ListName } from './listRules'
import type { FilterSelection } from '@/domain/search/filters'
import type { SortChoice } from '@/domain/search/sorts'
import type { SiteRecord } from '@/domain/sites/site'
import { computed, shallowRef } from 'vue'
import { findSiteByValue, isSameSite } from '@/domain/sites/siteList'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'
import { useLinkedFilters } from '../linkedFilters'
import { forgetFilters, navSelection, siteFilterRecord } from './kept'
import { sendEvent } from './reports'
import { siteListRules } from './siteList'
import { templateListRules } from './templateList'

/** What an older list asks of its site. It keeps to the site that it was opened on: choosing another one leaves the page. */
export function useQuestion(list: ListName) {
  const app = useApp()
  const search = useSearch()
  const site = app.currentSiteValue
  const keptFilters = siteFilterRecord(site, list)
  const keptSort = navSelection(site, list)

  // This has to run before `asked` is filled below, since fromStores reads the kept filters and
  // sort straight away.
  if (search.backSearchTrigger) {
    forgetFilters(site)
    search.SET_BACK_SEARCH_TRIGGER(false)
    if (list === 'templateList')
      sendEvent(site, ['筛选_重置'])
  }

  const record = computed((): SiteRecord => findSiteByValue(app.siteData, site) ?? { value: site })
  // Read once, so a later change in the store doesn't alter the rules of a list that is already
  // open.
  const { sellout } = search
  const rules = computed(() => list === 'siteList' ? siteListRules(site, sellout) : templateListRules(record.value))
  // Where no linked filters apply, an empty ref stands in, so that the code below can read and
  // clear `linked` in either case.
  const linked = list === 'siteList' && !isSameSite(site, 'ZOZOTOWN') ? useLinkedFilters(site, { marketplace: '2' }) : shallowRef<FilterSelection>({})

  const fromStores = () => ({
    keyword: rules.value.keywordOf(search.searchValue),
    translate: search.openTranslate,
    sort: keptSort.read(),
    filters: rules.value.filtersAtStart(keptFilters.read() ?? {}),
  })

  /** Replaced whenever the goods have to be asked for anew. */
  const asked = shallowRef(fromStores())

  return {
    site,
    record,
    rules,
    asked,
    question: computed(() => {
      const { sort, filters } = asked.value
      // A sort whose key isn't among the offered options is asked as undefined, while `asked`
      // itself still holds it.
      const isOffered = rules.value.sortOptions.some(({ key }) => key === sort?.key)
      return { ...asked.value, sort: isOffered ? sort : undefined, filters: { ...filters, ...linked.value } }
    }),
    anew: () => asked.value = fromStores(),
    // Only the sort is kept here; the filters just go into the question. `asked` is a shallowRef,
    // so it takes a whole new object: setting a field in place would not update `question`.
    chooseSort(sort: SortChoice, filters: FilterSelection) {
      keptSort.write(sort)
      linked.value = {}
      asked.value = { ...asked.value, sort, filters }
    },
    chooseFilters(filters: FilterSelection) {
      keptFilters.write(filters)
      linked.value = {}
      asked.value = { ...asked.value, filters }
    },
    /** The goods that are listed stay as they are, and so do their next pages. */
    forgetKeptFilters: keptFilters.remove,
  }
}
