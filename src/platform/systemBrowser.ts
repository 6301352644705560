/** Opens an address outside the client. The page gets no hold of this one. */
export function openInSystemBrowser(url: string, onFailure = () => {}) {
  if (__PHONE__)
    return plus.runtime.openURL(url, onFailure)
  const page = window.open(url)
  if (page)
    page.opener = null
  else
    onFailure()
}

/** Opens the client's page in an app store. A browser has none. */
export function openStore(url: string, onFailure: () => void) {
  if (!__PHONE__)
    return onFailure()
  plus.runtime.openURL(url, (error) => {
    console.log('打开应用商店失败，降级到网页更新:', error)
    onFailure()
  })
}
