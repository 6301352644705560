/**
 * Runs a function at most once in `wait` milliseconds. Of the calls that come too early the last one is made up
 * for when the time is over.
 */
export function Throttle<Words extends unknown[]>(run: (...words: Words) => void, wait = 500) {
  let isResting = false
  let missed: Words | undefined

  function wake() {
    isResting = false
    if (missed)
      call(...missed)
  }

  function call(...words: Words) {
    missed = isResting ? words : undefined
    if (isResting)
      return
    isResting = true
    setTimeout(wake, wait)
    run(...words)
  }

  return call
}
