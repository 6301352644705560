const edge = 40
const distance = 40

/** Follows a finger, and tells once when it swipes inwards or outwards from an edge of the screen. */
export function followEdgeSwipe(screenWidth: number, onSwipe: () => void) {
  let from: number | undefined
  return {
    start(x: number) {
      from = x < edge || x > screenWidth - edge ? x : undefined
    },
    move(x: number) {
      if (from === undefined || Math.abs(x - from) <= distance)
        return
      from = undefined
      onSwipe()
    },
  }
}
