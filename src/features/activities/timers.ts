import { onHide, onShow } from '@dcloudio/uni-app'
import { onScopeDispose, ref, watch } from 'vue'
import { nextFrame } from '@/platform/frames'
import { preciseNow } from '@/platform/preciseNow'

function useIsInFront() {
  const isInFront = ref(true)
  onShow(() => isInFront.value = true)
  onHide(() => isInFront.value = false)
  return isInFront
}

/** Keeps something going while the page is in front and the widget is there; `start` gives the way to stop it. */
function whileInFront(start: () => () => void) {
  watch(useIsInFront(), (isInFront, _, onCleanup) => isInFront && onCleanup(start()), { immediate: true })
}

/** The time, to the second. */
export function useNow() {
  const now = ref(Date.now())
  whileInFront(() => {
    now.value = Date.now()
    const timer = setInterval(() => now.value = Date.now(), 1000)
    return () => clearInterval(timer)
  })
  return now
}

/** Calls `move` for each frame, with the milliseconds since the last. */
export function useFrames(move: (elapsed: number) => void) {
  whileInFront(() => {
    let last = preciseNow()
    let cancel = nextFrame(frame)
    function frame() {
      const now = preciseNow()
      cancel = nextFrame(frame)
      move(now - last)
      last = now
    }
    return () => cancel()
  })
}

/** Gives `await pause(300)` for the steps of an animation. A pause lasts while the page is hidden, and never ends once the widget is gone. */
export function usePause() {
  const isInFront = useIsInFront()
  const due: (() => void)[] = []
  let isGone = false

  function goOn() {
    if (isInFront.value && !isGone)
      due.splice(0).forEach(done => done())
  }

  watch(isInFront, goOn)
  onScopeDispose(() => isGone = true)
  return (time: number) => new Promise<void>(done => setTimeout(() => {
    due.push(done)
    goOn()
  }, time))
}
