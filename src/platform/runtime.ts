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

/** Ends the client; a browser leaves its page. */
export function quit() {
  if (!__PHONE__)
    location.replace('about:blank')
  else if (plus.os.name === 'iOS')
    plus.ios.invoke(plus.ios.invoke('UIApplication' as never, 'sharedApplication'), 'performSelector:', 'exit')
  else
    plus.runtime.quit()
}
