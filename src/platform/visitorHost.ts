interface Host { AndroidBridge?: { useFullService?: () => void } }

/** Asks the Android host to end visitor mode. Its bridge is only there while it runs the client in that mode. */
export function handleUseFullService() {
  const bridge = (globalThis as Host).AndroidBridge
  if (typeof bridge?.useFullService === 'function')
    bridge.useFullService()
  else
    console.warn('AndroidBridge not found. Make sure you are running inside the app.')
}
