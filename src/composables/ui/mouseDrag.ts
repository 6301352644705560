/** Handlers for `v-on` of what can be dragged sideways: browsers tell of a click when a mouse lets go, and that opens nothing. */
export function ignoreClickAfterDrag() {
  let start = 0
  return {
    mousedown({ touches: [{ clientX }] }: TouchEvent) {
      start = clientX
    },
    clickCapture(event: TouchEvent) {
      if (Math.abs(event.touches?.[0]?.clientX - start) > 10 && start)
        event.stopPropagation()
      start = 0
    },
  }
}
