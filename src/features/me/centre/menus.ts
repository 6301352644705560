import type { UserMenu } from '@/api/user'
import type { LinkEntry } from '@/domain/links/link'
import { computed, ref, watch } from 'vue'
import { getMenuList } from '@/api/user'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'
import { recordsIn } from '@/utils/recordsIn'
import { useUserLoad } from './userLoad'

/** The user's menu and banners. The last menu is kept, so that it stands there before the service has answered. */
export function useMenus() {
  const app = useApp()
  const kept = () => recordsIn<UserMenu>(getStorageSync('user_menus'))
  const told = ref(kept())
  const banners = ref<LinkEntry[]>([])
  const answer = useUserLoad(getMenuList)

  watch(() => answer.data, (data) => {
    if (!data?.routine_my_menus?.length)
      return
    told.value = data.routine_my_menus
    banners.value = data.routine_my_banner ?? []
    safeSetStorageSync('user_menus', told.value)
  })
  watch(() => app.token, () => {
    told.value = kept()
    banners.value = []
  })

  const menus = computed(() => told.value.filter(({ url }) => app.userInfo.isInviteEventShow || !url?.includes('/subPackages/pages/invite')))
  return { menus, banners }
}
