let hasStarted = false

/** Whether no other home page asked since the client started. */
export function isFirstInThisRun(): boolean {
  const isFirst = !hasStarted
  hasStarted = true
  return isFirst
}
