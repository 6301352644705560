import { onShow } from '@dcloudio/uni-app'
import { watch } from 'vue'
import { useApp } from '@/store/app'

/** While this page is in front, its site is the current one: pages above it may have made another one current. Without a site the current one stays. */
export function usePageSite(site: () => string | undefined) {
  const makeCurrent = () => useApp().setSiteValue(site() ?? '')
  watch(site, makeCurrent, { flush: 'sync' })
  onShow(makeCurrent)
}
