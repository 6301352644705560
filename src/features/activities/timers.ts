import { watch } from 'vue'
import { useIsHere } from '@/composables/ui/isHere'
import { useIsInFront, whileInFront } from '@/composables/ui/now'
import { nextFrame } from '@/platform/frames'
import { preciseNow } from '@/platform/preciseNow'

/** Calls `move` for each frame, with the milliseconds since the last. */
export function useFrames(move: (elapsed: number) => void) {
  whileInFront(() => {
    let last = preciseNow()
    let cancel = nextFrame(frame)
    function frame() {
      const now = preciseNow()
      cancel = nextFrame(frame)
      move(now - last)
      last = now
    }
    return () => cancel()
  })
}

/** Gives `await pause(300)` for the steps of an animation. A pause lasts while the page is hidden, and never ends once the widget is gone. */
export function usePause() {
  const isInFront = useIsInFront()
  const due: (() => void)[] = []
  const isHere = useIsHere()

  function goOn() {
    if (isInFront.value && isHere())
      due.splice(0).forEach(done => done())
  }

  watch(isInFront, goOn)
  return (time: number) => new Promise<void>(done => setTimeout(() => {
    due.push(done)
    goOn()
  }, time))
}
