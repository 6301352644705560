/** Screens of the forwarding service that have a navigation bar of their own. */
const hasOwnBar = /tabIndex=(?:6|3|14)/

/** The forwarding service names one of its hosts; users of another line reach the same page at `host`. */
export function transferLink(link: string, host?: string): string {
  const moved = host ? link.replace(/^https?:\/\/[^/?#]+/i, host) : link
  return hasOwnBar.test(moved) ? `${moved}&isShowNavbar=false` : moved
}
