import type { FilterSelection } from '@/domain/search/filters'
import type { SortChoice } from '@/domain/search/sorts'
import { defineStore } from 'pinia'
import { useApp } from './app'
import { setters } from './setters'
import { useSetting } from './setting'

/** What was last chosen on the results of a site. */
interface SiteFilters {
  filters: FilterSelection
  sort?: SortChoice
}

const start = () => ({
  searchValue: '',
  /** The search word is translated. */
  openTranslate: false,
  /** Sold-out goods are left out. */
  sellout: false,
  isAllSearch: false,
  goodsListLayout: 'grid',
  /** Who returns to the search searches once more. */
  backSearchTrigger: false,
  /** What the user has written against a blocked word, and against the end of his searching. */
  keywordAppeal: '',
  searchAppeal: '',
  /** By site, for this run. */
  siteFilterCache: {} as Partial<Record<string, SiteFilters>>,
})

/** What the search pages share, so that one continues where another stopped. */
export const useSearch = defineStore('search', {
  state: start,

  persist: { search: ['searchValue', 'openTranslate', 'sellout', 'isAllSearch', 'goodsListLayout', 'backSearchTrigger'] },

  getters: {
    /** This user may search all sites at once. */
    showAllSearch: () => {
      const { isLogin, userInfo } = useApp()
      return isLogin && useSetting().openAllSearch && Boolean(userInfo.isAccessAllSite)
    },
  },

  actions: {
    ...setters<ReturnType<typeof start>>()({
      SET_TRANSLATE: 'openTranslate',
      SET_SELLOUT: 'sellout',
      SET_SEARCH_ALL: 'isAllSearch',
      SET_GOODS_LIST_LAYOUT: 'goodsListLayout',
      SET_BACK_SEARCH_TRIGGER: 'backSearchTrigger',
    }),

    SET_VALUE(word: string) {
      this.searchValue = word.trim()
    },
    SET_SITE_FILTER_CACHE({ siteValue, ...chosen }: SiteFilters & { siteValue: string }) {
      if (siteValue)
        this.siteFilterCache[siteValue] = chosen
    },
    /** Forgets the filters of all sites, but not how they were sorted. */
    CLEAR_ALL_SITE_FILTER_CACHE() {
      Object.values(this.siteFilterCache).forEach(chosen => chosen!.filters = {})
    },
  },
})
