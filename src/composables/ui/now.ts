import { onHide, onShow } from '@dcloudio/uni-app'
import { ref, watch } from 'vue'

export function useIsInFront() {
  const isInFront = ref(true)
  onShow(() => isInFront.value = true)
  onHide(() => isInFront.value = false)
  return isInFront
}

/** Keeps something going while the page is in front and the widget is there; `start` gives the way to stop it. */
export function whileInFront(start: () => () => void) {
  watch(useIsInFront(), (isInFront, _, onCleanup) => isInFront && onCleanup(start()), { immediate: true })
}

/** The time, kept up at that interval while the page is in front. */
export function useNow(interval = 1000) {
  const now = ref(Date.now())
  whileInFront(() => {
    now.value = Date.now()
    const timer = setInterval(() => now.value = Date.now(), interval)
    return () => clearInterval(timer)
  })
  return now
}
