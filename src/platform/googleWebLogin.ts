import type { GoogleIdentity } from './outsideLogin'
import { loginSettings } from '@/config/login'
import { loginPage } from '@/config/pages'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { addQuery } from '@/utils/address'
import { getSysInfo } from './systemInfo'

const AUTHORIZATION_URL = 'https://accounts.google.com/o/oauth2/v2/auth'
const TOKEN_URL = 'https://oauth2.googleapis.com/token'
const USER_URL = 'https://www.googleapis.com/oauth2/v1/userinfo'

/** The page that frames the client on desktops; it goes to the address that it is sent. */
const desktopShell = '/static/html/pc.html'

const client = () => ({ client_id: loginSettings().googleClientId, redirect_uri: location.origin + loginPage })

/** Only web pages sign in this way, and only those of a build that is known to Google. */
export const hasGoogleWebLogin = () => !__PHONE__ && Boolean(loginSettings().googleClientId && loginSettings().googleClientSecret)

function openInShell(address: string): boolean {
  const shell = window.open(desktopShell)
  if (!shell)
    return false
  const timer = setInterval(() => {
    const isReady = !shell.closed && shell.location.pathname === desktopShell && shell.document.readyState === 'complete'
    if (isReady)
      shell.postMessage(address, location.origin)
    if (isReady || shell.closed)
      clearInterval(timer)
  }, 100)
  return true
}

/** Sends the user to Google, and tells in which window. Google doesn't show in the frame that desktops put around the client. */
export function startGoogleWebLogin(): 'this window' | 'new window' {
  const state = [...crypto.getRandomValues(new Uint32Array(4))].map(part => part.toString(36)).join('')
  safeSetStorageSync('google_oauth_state', state)
  const address = addQuery(AUTHORIZATION_URL, { ...client(), scope: 'email profile', state, response_type: 'code' })
  if (getSysInfo().deviceType === 'pc' && openInShell(address))
    return 'new window'
  location.assign(address)
  return 'this window'
}

async function ask<Answer>(options: UniNamespace.RequestOptions): Promise<Answer> {
  const { statusCode, data } = await uni.request(options)
  if (statusCode !== 200)
    throw new Error(`Google answered ${statusCode}`)
  return data as Answer
}

/** Finds out who came back from Google. It rejects for a sign-in that didn't begin here, which would be somebody else's. */
export async function finishGoogleWebLogin(code: string, state?: string): Promise<GoogleIdentity> {
  const expected = getStorageSync('google_oauth_state')
  removeStorageSync('google_oauth_state')
  if (!expected || state !== expected)
    throw new Error('This sign-in didn\'t begin here')
  const data = { ...client(), code, grant_type: 'authorization_code', client_secret: loginSettings().googleClientSecret }
  const { access_token } = await ask<{ access_token: string }>({ url: TOKEN_URL, method: 'POST', data })
  const user = await ask<Partial<GoogleIdentity> & { id: string }>({ url: USER_URL, header: { Authorization: `Bearer ${access_token}` } })
  return { openId: user.id, unionId: user.unionId ?? '', nickName: user.nickName ?? '', email: user.email ?? '' }
}
