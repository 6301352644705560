import { BRIDGE_ALLOWED_HOSTS, sandboxHost } from '@/config/hosts'
import { decoded } from '@/utils/address'

/** All that stands before the path, so that a name with "@" or a port is another origin. Empty for what is no web address. */
export const originOf = (address: string) => address.match(/^https?:\/\/[^/?#]+/i)?.[0].toLowerCase() ?? ''

/** Whether a page may have the user's login and run script in the client. Injecting, receiving and reopening all ask here. */
export function isBridgeAllowed(address: string): boolean {
  const origin = originOf(address)
  return BRIDGE_ALLOWED_HOSTS.includes(origin) && (origin.startsWith('https://') || origin === sandboxHost)
}

/** Whether a visit that begins with us goes on to a stranger: the mall's door with a `url`, such as the chat's, or a payment. */
export const leadsOut = (address: string, { action, isPc }: { action?: string, isPc?: string } = {}) =>
  Boolean(action) || isPc === 'true' || /[?&]url=/.test(address)

/** The address that the page's query names. That is decoded already, but some callers encode it twice. */
export const addressIn = ({ url = '', isEncode }: { url?: string, isEncode?: string }) =>
  isEncode === 'false' || url.includes('://') ? url : decoded(url)

/** The page that the web mall's door goes on to has a query of its own, and has to arrive as one value. */
export function withNextPageEncoded(address: string): string {
  const [door, route] = address.split('nextGoPage=')
  if (route === undefined)
    return address
  const isEncoded = !/[/?&=]/.test(route)
  return `${door}nextGoPage=${isEncoded ? route : encodeURIComponent(route)}`
}
