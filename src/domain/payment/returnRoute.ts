/**
 * The page of the client that a provider's way back means: the path and query of an address on one of the web
 * mall's own origins. Nothing for any other address, even one that carries such an address as a parameter.
 */
export function returnRouteOf(address: string, ownOrigins: readonly string[], isPage: (path: string) => boolean): string | undefined {
  const [, origin = '', path = '', query = ''] = address.match(/^(https?:\/\/[^/?#]+)(\/[^?#]*)(\?[^#]*)?/i) ?? []
  return ownOrigins.includes(origin.toLowerCase()) && isPage(path) ? path + query : undefined
}

/** An expression for the addresses on these origins, and for none that only mentions one. */
export const patternOf = (origins: string[]) => `^(${origins.map(origin => origin.replace(/[.[\]]/g, '\\$&')).join('|')})/.*$`
