// For pages that strangers open by a link. Phones have no such window.

/** Shows this very page of another host in place of it. False when there is no other host to go to. */
export function moveToHost(host: string): boolean {
  if (__PHONE__ || new URL(host).host === location.host)
    return false
  const { pathname, search, hash } = location
  const top = window.top ?? window
  top.location.replace(`${host}${pathname}${search}${hash}`)
  return true
}

/** Leaves for that address. False on phones. */
export function leaveFor(url: string): boolean {
  if (!__PHONE__)
    location.assign(url)
  return !__PHONE__
}
