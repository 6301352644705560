import type { FilterSelection } from '@/domain/search/filters'
import { shallowRef } from 'vue'
import { useQuery } from '@/composables/navigation/query'
import { entryAt } from '@/domain/search/olderLists'
import { findByLinkedId } from '@/domain/sites/category'
import { getCategoryList } from '@/store/categories'

/**
 * The filters that the page's address asks for, as campaigns do: one category, and `onlyShops` of Mercari. The name of a
 * category comes later than its id.
 */
export function useLinkedFilters(site: string, onlyShops: FilterSelection) {
  const { isMercariShops, cid } = useQuery()
  const filters = shallowRef<FilterSelection>({ ...isMercariShops && onlyShops, ...cid && { category: [{ id: cid, linkedId: cid, name: cid }] } })
  if (cid) {
    getCategoryList(site).then((tree) => {
      const path = findByLinkedId(tree, cid)
      if (path.length > 0 && filters.value.category)
        filters.value = { ...filters.value, category: [entryAt(path)] }
    }, () => {})
  }
  return filters
}
