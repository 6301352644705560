/** Has a browser fetch the code of a page before it is wanted. Phones have all pages with them. */
export function preloadWhenIdle(url: string) {
  if (__PHONE__)
    return
  // What fails here is fetched when the page opens.
  const preload = () => uni.preloadPage({ url, fail() {} })
  if (typeof requestIdleCallback === 'function')
    requestIdleCallback(preload, { timeout: 3000 })
  else
    setTimeout(preload, 1000)
}
