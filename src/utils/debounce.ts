/** Of the calls within `wait` milliseconds only the first one runs: a tap is answered at once, and once. */
export function Debounce<Words extends unknown[]>(run: (...words: Words) => void, wait = 300) {
  let isResting = false
  return (...words: Words) => {
    if (isResting)
      return
    isResting = true
    setTimeout(() => isResting = false, wait)
    run(...words)
  }
}
