import { onScopeDispose, ref } from 'vue'
import { commitCounters } from '@/components/counter-input/counter'
import { closeAllSwiperActions } from '@/components/swiper-action/swipe'

export interface Scroller { toTop: (animate?: boolean) => void }

const SCROLL_IDLE_DELAY = 800
/** In pixels. A list that bounces at its end moves more than a resting finger does. */
const leastStep = 8
const leastStepAtBottom = 20
const farDown = 200

/** What a list's scrolling means for what stands around it. */
export function useScrollTracking() {
  const isScrolling = ref(false)
  /** A finger moves the list, or has done so last. The keyboard moves it too, to show the field that it types into. */
  const isDragged = ref(false)
  let touchedAt = 0
  const isFarDown = ref(false)
  const isHeadingDown = ref(false)
  let lastTop = 0
  let isAtBottom = false
  let idle: ReturnType<typeof setTimeout> | undefined

  function touched({ touches: [{ clientY }] }: TouchEvent) {
    touchedAt = clientY
    isDragged.value = false
  }

  function dragged({ touches: [{ clientY }] }: TouchEvent) {
    if (isDragged.value || Math.abs(clientY - touchedAt) < leastStep)
      return
    commitCounters('scroll')
    isDragged.value = true
  }

  function rest() {
    clearTimeout(idle)
    isScrolling.value = false
  }

  function scrolled(top: number) {
    const step = top - lastTop
    isFarDown.value = top > farDown
    if (top <= 0)
      isHeadingDown.value = false
    if (Math.abs(step) < (isAtBottom ? leastStepAtBottom : leastStep))
      return
    lastTop = top
    // What makes room at the end of the list pulls it back, which is no wish to go up.
    if (!isAtBottom)
      isHeadingDown.value = step > 0 && isFarDown.value
    isAtBottom = false
    if (!isScrolling.value)
      closeAllSwiperActions()
    rest()
    isScrolling.value = true
    idle = setTimeout(rest, SCROLL_IDLE_DELAY)
  }

  function reachedBottom() {
    isAtBottom = true
    rest()
  }

  onScopeDispose(rest)
  return { isScrolling, isDragged, touched, dragged, isFarDown, isHeadingDown, scrolled, reachedBottom }
}

export type ScrollTracking = ReturnType<typeof useScrollTracking>
