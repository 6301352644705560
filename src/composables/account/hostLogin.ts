import { isOwnHost, webMalls } from '@/config/configs'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { languageName } from '@/locale'
import { getToken } from '@/request/login'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'

/** What the login page is told when a web page in the client's own browser sends the user there. */
const HOST_LOGIN_FLAG = 'hostLogin'
const HOST_LOGIN_BACK_KEY = 'backUrl'

const REOPEN_EXPIRE = 300_000
const mostEncodings = 4

/** The web page to return to: its host, and the route there. */
export interface HostPage { o: string, r: string }

function read(text: string): HostPage | null {
  const page = parseJson(text)
  return isRecord(page) && page.o && page.r ? page as unknown as HostPage : null
}

/** Reads a return address, which may have been encoded several times on its way. Any page can name one, so only our own hosts count. */
export function parseHostLoginBack(address: unknown): HostPage | null {
  let text = typeof address === 'string' ? address : ''
  for (let pass = 0; pass < mostEncodings && text; pass++) {
    const page = read(text)
    if (page)
      return isOwnHost(String(page.o)) ? page : null
    try {
      text = decodeURIComponent(text)
    }
    catch {
      return null
    }
  }
  return null
}

/** Remembers where to return to once the user has logged in. */
export function markHostLoginReopen(address: string) {
  if (parseHostLoginBack(address))
    safeSetStorageSync('HOST_LOGIN_REOPEN', JSON.stringify({ t: Date.now(), v: address }))
}

/** Takes note when the query of a login page says that a web page asks for the login. Gives its return address, or the empty text. */
export function acceptHostLogin(query: Partial<Record<string, string>>): string {
  const address = query[HOST_LOGIN_BACK_KEY]
  if (!query[HOST_LOGIN_FLAG] || !address || !parseHostLoginBack(address))
    return ''
  markHostLoginReopen(address)
  return address
}

/**
 * Where the web page that asked for a login takes it over; the empty text for a page that isn't ours. Also without a login:
 * loaded anew, the page would only send a user who has declined to the login page again.
 */
export function buildHostOpenFunUrl(address: string): string {
  const page = parseHostLoginBack(address)
  const token = getToken()
  if (!token || !page || !Object.values(webMalls).includes(page.o))
    return ''
  const query = [
    'inApp=1',
    `setToken=${token}`,
    `setLang=${languageName}`,
    `clientId=${getStorageSync('Zorvik_client_id')}`,
    `appVersion=${getStorageSync('Zorvik_appVersion')}`,
    `nextGoPage=${encodeURIComponent(page.r)}`,
  ]
  return `${page.o}/public/openFun?${query.join('&')}`
}

/** Gives the remembered address once, for five minutes; else the empty text. */
export function takeHostLoginReopen(): string {
  const kept = parseJson(getStorageSync('HOST_LOGIN_REOPEN'))
  removeStorageSync('HOST_LOGIN_REOPEN')
  return isRecord(kept) && kept.v && Date.now() - Number(kept.t) <= REOPEN_EXPIRE ? String(kept.v) : ''
}
