/**
 * A phone's launch screen stays until the home page is ready and the advertisement before it needs no more time.
 * Browsers have none.
 */
const state = { homeReady: false, closed: false, closeRequested: false }

/** Closes the launch screen whoever still needs time, unless it is closed. */
export function forceCloseSplash() {
  if (state.closed)
    return
  state.closed = true
  if (__PHONE__)
    plus.navigator.closeSplashscreen()
}

function closeWhenBothAreReady() {
  if (state.homeReady && state.closeRequested)
    forceCloseSplash()
}

/** The advertisement has drawn its picture, or shows none. */
export function requestCloseSplash() {
  state.closeRequested = true
  closeWhenBothAreReady()
}

export function markHomeReadyAndMaybeCloseSplash() {
  state.homeReady = true
  closeWhenBothAreReady()
}
