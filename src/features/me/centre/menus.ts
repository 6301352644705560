/*
 * Shows the kept menus at once and replaces them, in memory and in storage, when `useUserLoad`
 * brings an answer.
 */
import type { UserMenu } from '@/api/user'
import type { LinkEntry } from '@/domain/links/link'
import { computed, shallowRef, watch } from 'vue'
import { getMenuList } from '@/api/user'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'
import { recordsIn } from '@/utils/recordsIn'
import { useUserLoad } from './userLoad'

const kept = () => ({
  menus: recordsIn<UserMenu>(getStorageSync('user_menus')),
  banners: recordsIn<LinkEntry>(getStorageSync('user_banners')),
})

/** The user's menu and banners. The last ones are kept, so that they stand there before the service has answered. */
export function useMenus() {
  const app = useApp()
  // The ref is shallow, so a change shows only when the whole object is replaced.
  const told = shallowRef(kept())
  const answer = useUserLoad(getMenuList)

  watch(() => answer.data, (data) => {
    // Guests get `undefined` as the answer. That, like an empty menu, leaves both lists as they
    // were.
    if (!data?.routine_my_menus?.length)
      return
    told.value = { menus: data.routine_my_menus, banners: data.routine_my_banner ?? [] }
    safeSetStorageSync('user_menus', told.value.menus)
    safeSetStorageSync('user_banners', told.value.banners)
  })
  // With another token, what storage holds at that moment takes the place of the lists in memory.
  watch(() => app.token, () => told.value = kept())

  // An entry without an address stays in the menu.
  const menus = computed(() => told.value.menus.filter(({ url }) => app.userInfo.isInviteEventShow || !url?.includes('/subPackages/pages/invite')))
  return { menus, banners: computed(() => told.value.banners) }
}
