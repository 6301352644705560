import type { ChildWebview } from '@/platform/childWebview'
import { PAY_HISTORY_BACK_ORIGIN } from '@/config/hosts'
import { originOf } from './addresses'

const HISTORY_BACK_SCHEME = 'webback://h5.history.back'
const signalGap = 300

/** Has the provider's page tell the client when it goes one step back. */
const historyBackHook = `(function () {
  if (window.__historyBackHooked__) return
  window.__historyBackHooked__ = true
  var back = history.back, go = history.go
  function signal(by) {
    try {
      if (location.origin.toLowerCase() === '${PAY_HISTORY_BACK_ORIGIN}')
        location.href = '${HISTORY_BACK_SCHEME}?from=' + encodeURIComponent(location.href) + by + '&ts=' + Date.now()
    } catch (error) {}
  }
  history.back = function () { signal(''); return back.call(history) }
  history.go = function (step) { if (step === -1) signal('&by=go'); return go.call(history, step) }
})()`

interface Visit {
  /** The address that the browser was opened with. */
  url: string
  isAndroid: boolean
  isOnTop: () => boolean
  close: () => void
}

/** One provider's "back" leads nowhere on Android when its page was the first: then it closes the browser. Gives the injection of its hook. */
export function setupHistoryBackListener(child: ChildWebview, { url, isAndroid, isOnTop, close }: Visit): () => void {
  const shouldEnablePayHistoryBack = () => isAndroid && originOf(child.address() || url) === PAY_HISTORY_BACK_ORIGIN
  let isListening = false
  let lastHistoryBackSignalAt = 0

  async function handleHistoryBackSignal() {
    if (!shouldEnablePayHistoryBack() || Date.now() - lastHistoryBackSignalAt < signalGap)
      return
    lastHistoryBackSignalAt = Date.now()
    if (!await child.canGoBack() && isOnTop())
      close()
  }

  return function injectHistoryBackHook() {
    if (!shouldEnablePayHistoryBack())
      return
    // Also when the visit came to the provider later: a signal that nobody takes would load as an error page.
    if (!isListening)
      child.intercept(`^${HISTORY_BACK_SCHEME.replaceAll('.', '\\.')}.*$`, handleHistoryBackSignal)
    isListening = true
    child.evaluate(historyBackHook)
  }
}
