interface Visitor {
  token: string
  language: string
}

/** Pages of the web mall that the client opens leave out what the client has itself. */
export const inClient = (path: string) => `${path}${path.includes('?') ? '&' : '?'}isInner=app`

/**
 * The door of the web mall: it takes over who the user is, also that nobody is logged in, and goes on to what the
 * rest names. That is why empty values stay.
 */
export function openFunAddress(host: string, { token, language }: Visitor, goal: Record<string, string | number> = {}): string {
  const query = { setToken: token, setLang: language, ...goal }
  return `${host}/public/openFun?${Object.entries(query).map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&')}`
}
