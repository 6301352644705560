type Report = (event: string, params: object) => void

/** The framework's own statistics. They are there when manifest.json switches them on. */
export function reportToPlatform(event: string, params: object) {
  const { report } = uni as unknown as { report?: Report }
  // After the caller has finished: whoever reports a tap also answers it.
  if (report)
    setTimeout(() => report(event, params), 1)
}
