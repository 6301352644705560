let below: { page: Element, scrollTop: number } | undefined

/** Opens a page that is transparent, so that the one in front stays in sight. */
export function openAbove(url: string) {
  const page = __PHONE__ ? null : document.querySelector('uni-page')
  below = page ? { page, scrollTop: window.scrollY } : undefined
  return uni.navigateTo({ url })
}

/**
 * Phones draw all open pages above one another. Browsers take the page away that another one covers; this puts it
 * behind the new one, until the framework fetches it from there.
 */
export function showPageBelow() {
  if (__PHONE__ || !below)
    return
  const place = document.createElement('div')
  Object.assign(place.style, { position: 'fixed', inset: `${-below.scrollTop}px 0 0`, pointerEvents: 'none' })
  place.append(below.page)
  document.querySelector('uni-page')?.prepend(place)
  below = undefined
}
