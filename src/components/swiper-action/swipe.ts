import { shallowRef } from 'vue'

/** The one row of the whole client that is open. */
export const openRow = shallowRef<symbol>()

export function closeAllSwiperActions() {
  openRow.value = undefined
}

/** Whether a finger that has moved so far means the row, and not the page. */
export const isSideways = (dx: number, dy: number) => dx !== 0 && Math.atan2(Math.abs(dy), Math.abs(dx)) < Math.PI / 6

const give = 0.3

/** Where a row stands that is pulled to `offset`: beyond closed (0) and open (`-width`) it gives way only a little. */
export function damped(offset: number, width: number): number {
  if (offset > 0)
    return offset * give
  return offset < -width ? -width + (offset + width) * give : offset
}

interface Release { offset: number, distance: number, width: number, threshold: number, wasOpen: boolean }

/** Whether a row is open after the finger, which moved by `distance`, lets go. Closing takes half the way of opening. */
export function endsOpen({ offset, distance, width, threshold, wasOpen }: Release): boolean {
  const opening = width * threshold
  if (distance < 0)
    return Math.abs(offset) > opening
  return wasOpen && distance <= opening / 2
}
