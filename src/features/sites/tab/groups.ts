import type { SiteCategoryGroup } from '@/domain/sites/siteCategories'
import { ref } from 'vue'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'

/** A group counts as reached when its heading is this near to the top, in pixels. */
const lead = 24

/** Which group stands at the top of a column that is scrolled so far; `tops` are counted from the first one. */
export const groupAt = (tops: number[], scrollTop: number) => Math.max(0, tops.filter(top => top <= scrollTop + lead).length - 1)

/** Which groups have news that the user hasn't looked at. What was seen once stays seen. */
export function useReadMarks() {
  const read = ref(getStorageSync('siteCategoryReadStatus') || [])
  const unreadIn = ({ hasReadTagList }: SiteCategoryGroup) => hasReadTagList.filter(site => !read.value.includes(site))
  return {
    isUnread: (group: SiteCategoryGroup) => unreadIn(group).length > 0,
    markRead(group: SiteCategoryGroup) {
      if (unreadIn(group).length === 0)
        return
      read.value = [...read.value, ...unreadIn(group)]
      safeSetStorageSync('siteCategoryReadStatus', [...read.value])
    },
  }
}
