/*
 * Follows a touch from start to end, has the category bar preview it, and at the end switches
 * category if the stroke was enough. `gesture.isTaken` is shared with widgets that move sideways
 * themselves; once one sets it, this stroke is ignored until the next touch.
 */
import type { Ref } from 'vue'
import type CategoryNav from '../CategoryNav.vue'
import { useHome } from '@/store/home'
import { categoryStep, gesture, isSideways, strokeFrom } from '../gesture'

/** Handlers for `v-on` of the page's content: a swipe that no widget has taken leads to the neighbouring category. */
export function useCategorySwipe(nav: Ref<InstanceType<typeof CategoryNav> | undefined>) {
  const home = useHome()
  let strokeTo: ReturnType<typeof strokeFrom> | undefined
  let isSwipe = false

  function forget() {
    nav.value?.endSwipePreview()
    strokeTo = undefined
    isSwipe = false
  }

  return {
    touchstart(event: TouchEvent) {
      forget()
      gesture.isTaken = false
      strokeTo = strokeFrom(event)
    },
    touchmove(event: TouchEvent) {
      if (!strokeTo || gesture.isTaken)
        return
      const stroke = strokeTo(event)
      // The preview begins only once per touch, at the first sideways stroke.
      if (!isSwipe && isSideways(stroke)) {
        isSwipe = true
        nav.value?.beginSwipePreview()
      }
      nav.value?.updateSwipePreview(stroke.dx)
    },
    touchend(event: TouchEvent) {
      if (strokeTo && nav.value && !gesture.isTaken) {
        // The swipe state is read before `forget` ends the preview.
        const index = (home.activeCategory ?? 0) + categoryStep(strokeTo(event), nav.value.getSwipeState())
        const tab = nav.value.categories[index]
        // Beyond the first or last category there is no tab, so nothing switches.
        if (tab)
          nav.value.switchToCategory(tab, index)
      }
      forget()
    },
    touchcancel: forget,
  }
}
