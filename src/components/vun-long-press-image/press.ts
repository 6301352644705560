/**
 * Follows one finger from `begin` through `move` to `end`. `begin` starts a timer that reports a
 * long press, and moving too far or letting go stops it. `isTap` and `isLong` judge the latest
 * touch by the shared start time, so they are of use after `end` as well, until the next `begin`.
 */
interface Point { clientX: number, clientY: number }

/** Two long presses are further apart than this, in ms. */
const pause = 500

/** Tells taps from long presses and from fingers that scroll. */
export function watchPress(onLongpress: () => void, limits: { longpressThreshold: number, longpressMoreThreshold: number }) {
  // Before a first touch both verdicts are false, as the time since then is infinite.
  let start = { clientX: 0, clientY: 0, at: Number.NEGATIVE_INFINITY }
  let hasMoved = false
  let lastLongpress = Number.NEGATIVE_INFINITY
  let hold: ReturnType<typeof setTimeout> | undefined

  const end = () => clearTimeout(hold)

  function isHeld() {
    const now = Date.now()
    if (now - lastLongpress <= pause)
      return
    lastLongpress = now
    onLongpress()
  }

  return {
    begin({ clientX, clientY }: Point) {
      end()
      start = { clientX, clientY, at: Date.now() }
      hasMoved = false
      hold = setTimeout(isHeld, limits.longpressThreshold)
    },
    move({ clientX, clientY }: Point) {
      if (Math.max(Math.abs(clientX - start.clientX), Math.abs(clientY - start.clientY)) <= limits.longpressMoreThreshold)
        return
      hasMoved = true
      end()
    },
    end,
    isLong: () => lastLongpress > start.at,
    isTap: () => !hasMoved && Date.now() - start.at < limits.longpressThreshold,
  }
}
