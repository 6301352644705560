/**
 * Runs a function at most once in `wait` milliseconds. Of the calls that come too early the last one is made up
 * for when the time is over.
 */
export function Throttle<Args extends unknown[]>(run: (...args: Args) => void, wait = 500) {
  let isResting = false
  let missed: Args | undefined

  function wake() {
    isResting = false
    if (missed)
      call(...missed)
  }

  function call(...args: Args) {
    missed = isResting ? args : undefined
    if (isResting)
      return
    isResting = true
    setTimeout(wake, wait)
    run(...args)
  }

  return call
}
