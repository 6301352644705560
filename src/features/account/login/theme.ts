import { computed } from 'vue'
import { cdnUrl } from '@/config/pictures'
import { useSetting } from '@/store/setting'

/** The look that the staff have switched on for the login pages, if any. */
export function useLoginTheme() {
  const setting = useSetting()
  const isActive = computed(() => Boolean(setting.loginPageConfigData.isActive))
  const background = computed(() => {
    const picture = isActive.value && setting.loginPageConfigData.backgroundImageUrl
    return picture ? `#fff url(${JSON.stringify(cdnUrl(String(picture)))}) top / cover no-repeat` : '#fff'
  })
  return { isActive, background }
}
