/** Calls back before the next picture is drawn, and gives the way to cancel that. Phones run scripts apart from the view, and have only timers. */
export function nextFrame(callback: () => void): () => void {
  if (__PHONE__) {
    const timer = setTimeout(callback, 16)
    return () => clearTimeout(timer)
  }
  const frame = requestAnimationFrame(callback)
  return () => cancelAnimationFrame(frame)
}
