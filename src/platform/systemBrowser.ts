/** Opens an address outside the client. */
export function openInSystemBrowser(url: string, onFailure = () => {}) {
  if (__PHONE__)
    plus.runtime.openURL(url, onFailure)
  else if (!window.open(url))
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
