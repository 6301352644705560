/*
 * Lights a board's cells one after another, each for its step's own pause; the last one stays lit
 * afterwards.
 */
import type { Step } from '@/domain/activities/nineCells'
import { ref } from 'vue'
import { usePause } from '../timers'

/** The light that runs around a board. */
export function useHighlight() {
  const pause = usePause()
  const lit = ref<number>()

  async function run(steps: Step[]) {
    for (const step of steps) {
      lit.value = step.cell
      await pause(step.pause)
    }
  }

  return { lit, run }
}
