import { safeSetStorageSync } from '@/config/storage'

/**
 * The launch screen stays until the home page is ready and the advertisement before it needs no more time. Phones have
 * one of their own; browsers show the frame of the home page, from `src/app/frame`.
 */
const state = { homeReady: false, closed: false, closeRequested: false }

function nativeCloseSplash() {
  try {
    if (__PHONE__)
      plus.navigator.closeSplashscreen()
    else
      document.getElementById('frame')?.remove()
  }
  catch {}
}

/** Closes the launch screen whoever still needs time, unless it is closed. */
export function forceCloseSplash() {
  if (state.closed)
    return
  state.closed = true
  nativeCloseSplash()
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

/** For the frame of the next start. */
export function keepFramePicture(address: string) {
  if (!__PHONE__)
    safeSetStorageSync('homeFramePicture', address)
}
