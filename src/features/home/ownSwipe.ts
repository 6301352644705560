import { ignoreClickAfterDrag } from '@/composables/ui/mouseDrag'
import { pointOf } from '@/utils/pointOf'
import { gesture } from './gesture'

/** Handlers for `v-on` of a widget that moves sideways itself, so that the page doesn't change its category. */
export function ownSwipe() {
  let start = { x: 0, y: 0 }
  return {
    ...ignoreClickAfterDrag(),
    touchstart(event: TouchEvent) {
      start = pointOf(event)
    },
    touchmove(event: TouchEvent) {
      const { x, y } = pointOf(event)
      if (Math.abs(x - start.x) > Math.abs(y - start.y))
        gesture.isTaken = true
    },
  }
}
