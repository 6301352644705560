import type { WatchSource } from 'vue'
import { onShow } from '@dcloudio/uni-app'
import { useLoad } from '@/composables/loading/load'
import { useApp } from '@/store/app'

/** What is asked anew, and quietly, whenever a user comes to the tab. It goes with his login, and guests have none. */
export function useUserLoad<Data>(fetch: () => Promise<Data>, dependencies: WatchSource[] = []) {
  const app = useApp()
  const load = useLoad(async () => app.isLogin ? fetch() : undefined, { immediate: false, silent: true, watch: [() => app.token, ...dependencies] })
  onShow(load.reload)
  return load
}
