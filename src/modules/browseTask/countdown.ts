/*
 * Measures the time since the start by the clock and keeps it in refs, from which progress and the
 * remaining seconds are computed. Each step sets the timer for the next until the duration is
 * reached, then calls finished.
 */
import { computed, onScopeDispose, reactive, ref } from 'vue'

const tick = 50

/** Counts some seconds down by the clock, however late its timers are. */
export function useCountdown() {
  const duration = ref(1)
  const elapsed = ref(0)
  let timer: ReturnType<typeof setTimeout> | undefined
  const stop = () => clearTimeout(timer)

  function start(seconds: number, finished?: () => void) {
    const began = Date.now()
    // Progress divides by this, so 0, a negative number and NaN become 1.
    duration.value = seconds > 0 ? seconds : 1
    // All runs share one timer: a new start ends the run before it, whose finished is then not
    // called.
    stop()
    count()

    function count() {
      // Capped, so that a late step still ends at exactly 1 and 0: 5.03 seconds of 5 count as 5.
      elapsed.value = Math.min((Date.now() - began) / 1000, duration.value)
      if (elapsed.value < duration.value)
        timer = setTimeout(count, tick)
      else
        finished?.()
    }
  }

  onScopeDispose(stop)
  return reactive({
    /** From 0 to 1. */
    progress: computed(() => elapsed.value / duration.value),
    /** Whole seconds. */
    remaining: computed(() => Math.ceil(duration.value - elapsed.value)),
    start,
    stop,
  })
}

export type Countdown = ReturnType<typeof useCountdown>
