import { BRIDGE_ALLOWED_HOSTS, sandboxHost } from '@/config/hosts'
import { useSetting } from '@/store/setting'
import { decoded } from '@/utils/address'

/** All that stands before the path, so that a name with "@" or a port is another origin. Empty for what is no web address. */
export const originOf = (address: string) => address.match(/^https?:\/\/[^/?#]+/i)?.[0].toLowerCase() ?? ''

const isSafe = (origin: string) => origin.startsWith('https://') || (origin !== '' && origin === sandboxHost)

/** Whose pages may have the user's login and run script in the client. The service can move the older forwarding pages. */
export const bridgeOrigins = () => [...BRIDGE_ALLOWED_HOSTS, originOf(useSetting().transferDomain)].filter(isSafe)

/** Whether a page is one of these. Injecting, receiving and reopening all ask here. */
export const isBridgeAllowed = (address: string) => bridgeOrigins().includes(originOf(address))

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
