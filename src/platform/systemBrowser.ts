/** Opens an address outside the client. */
export function openInSystemBrowser(url: string) {
  if (__PHONE__)
    plus.runtime.openURL(url)
  else
    window.open(url)
}
