import { onScopeDispose } from 'vue'

/** One thing to do after a while. The next takes the place of the last, and nothing is done any more once the component has gone. */
export function useLater() {
  let timer: ReturnType<typeof setTimeout> | undefined
  let isGone = false

  const stop = () => clearTimeout(timer)

  function later(action: () => unknown, delay: number) {
    stop()
    if (!isGone)
      timer = setTimeout(action, delay)
  }

  onScopeDispose(() => {
    isGone = true
    stop()
  })
  return { later, stop }
}
