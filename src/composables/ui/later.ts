import { onScopeDispose } from 'vue'
import { useIsHere } from './isHere'

/** One thing to do after a while. The next takes the place of the last, and nothing is done any more once the component has gone. */
export function useLater() {
  let timer: ReturnType<typeof setTimeout> | undefined
  const isHere = useIsHere()

  const stop = () => clearTimeout(timer)

  function later(action: () => unknown, delay: number) {
    stop()
    if (isHere())
      timer = setTimeout(action, delay)
  }

  onScopeDispose(stop)
  return { later, stop }
}
