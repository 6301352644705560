import { ignoreClickAfterDrag } from '@/composables/mouseDrag'

/** The home page changes its category when the user swipes; widgets that move sideways themselves take the swipe from it. */
export const homeSwipe = { suppressCategorySwipe: false }

/** Handlers for `v-on` of such a widget. The page forgets the taken swipe when the next touch reaches it. */
export function ownSwipe() {
  let start = { clientX: 0, clientY: 0 }
  return {
    ...ignoreClickAfterDrag(),
    touchstart({ touches }: TouchEvent) {
      start = touches[0]
    },
    touchmove({ touches: [{ clientX, clientY }] }: TouchEvent) {
      if (Math.abs(clientX - start.clientX) > Math.abs(clientY - start.clientY))
        homeSwipe.suppressCategorySwipe = true
    },
  }
}
