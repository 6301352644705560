/** Opens an address outside the client. */
export function openInSystemBrowser(url: string, onFailure = () => {}) {
  if (__PHONE__)
    plus.runtime.openURL(url, onFailure)
  else if (!window.open(url))
    onFailure()
}
