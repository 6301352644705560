/** Of the calls within `wait` milliseconds only the first one runs: a tap is answered at once, and once. */
export function Debounce<Args extends unknown[]>(run: (...args: Args) => void, wait = 300) {
  let isResting = false
  return (...args: Args) => {
    if (isResting)
      return
    isResting = true
    setTimeout(() => isResting = false, wait)
    run(...args)
  }
}
