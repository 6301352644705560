import { topPage } from './topPage'

let below: { page: Element, scrollTop: number } | undefined

/** Opens a transparent page, so that the one in front stays in sight; once more, it takes its own place. */
export function openAbove(url: string) {
  if (topPage() === url.slice(1))
    return uni.redirectTo({ url })
  const page = __PHONE__ ? null : document.querySelector('uni-page')
  below = page ? { page, scrollTop: window.scrollY } : undefined
  return uni.navigateTo({ url })
}

/**
 * Phones draw all open pages above one another. Browsers take away the page that another one covers; this puts it
 * behind the new one, from where the framework fetches it when it is in front again.
 */
export function showPageBelow() {
  if (__PHONE__ || !below)
    return
  const place = document.createElement('div')
  Object.assign(place.style, { position: 'fixed', inset: `${-below.scrollTop}px 0 0`, pointerEvents: 'none' })
  place.append(below.page)
  document.querySelector('uni-page')?.prepend(place)
}
