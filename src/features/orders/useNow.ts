import { onHide, onShow } from '@dcloudio/uni-app'
import { onScopeDispose, ref } from 'vue'

/** The time, kept up at that interval while the page is in view. */
export function useNow(interval = 30_000) {
  const now = ref(Date.now())
  let timer: ReturnType<typeof setInterval> | undefined
  const stop = () => clearInterval(timer)

  onShow(() => {
    stop()
    now.value = Date.now()
    timer = setInterval(() => now.value = Date.now(), interval)
  })
  onHide(stop)
  onScopeDispose(stop)
  return now
}
