/** Begins anew, as if the user had closed the client and opened it again. */
export function restart() {
  if (__PHONE__)
    plus.runtime.restart()
  else
    location.reload()
}

export function keepUpright() {
  if (__PHONE__)
    plus.screen.lockOrientation('portrait-primary')
}
