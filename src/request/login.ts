import type { UserInfo } from '@/domain/account/user'
import { loginPage } from '@/config/pages'
import { appCache, getStorageSync, removeStorageSync } from '@/config/storage'
import { $t } from '@/locale'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'
import { sharedState } from './sharedState'

interface LoginOptions {
  /** The page to return to after the login. */
  loginBackUrl?: string
}

let burst: ReturnType<typeof setTimeout> | undefined

const bringsOwnLogin = () => typeof __PC_SSO_SUPPRESS_LOGIN_REDIRECT__ !== 'undefined' && __PC_SSO_SUPPRESS_LOGIN_REDIRECT__

export const getToken = () => getStorageSync('LOGIN_STATUS_TOKEN')

/** Whether storage holds a login that is good; the shared state takes it over then, and a login that is over is cleared. */
export function checkLogin(): boolean {
  const token = appCache.has('LOGIN_STATUS_TOKEN') && getToken()
  const end = Number(getStorageSync('EXPIRES_TIME'))
  if (!token || (end && end < appCache.time())) {
    for (const key of ['LOGIN_STATUS_TOKEN', 'EXPIRES_TIME', 'USER_INFO', 'roution_authorize_state', 'QUICK_BUY_CONFIG'] as const)
      appCache.clear(key)
    return false
  }
  const user = parseJson(getStorageSync('USER_INFO'))
  sharedState()?.restoreLogin(token, isRecord(user) ? user as unknown as UserInfo : undefined)
  return true
}

/** A guest keeps his invitation and what he searched for. */
function endLogin() {
  if (sharedState()?.isLoggedIn())
    sharedState()!.logout()
}

/** Ends what is left of a login and asks for a new one; many calls in a row ask once. */
export async function toLogin({ loginBackUrl }: LoginOptions = {}) {
  if (bringsOwnLogin())
    return
  endLogin()
  if (loginBackUrl)
    appCache.set('login_back_url', loginBackUrl)
  const wasAsked = burst !== undefined
  clearTimeout(burst)
  burst = setTimeout(() => burst = undefined, 800)
  if (wasAsked)
    return
  const { confirm } = await uni.showModal({ title: $t('noLogin.title'), content: $t('noLogin.content'), cancelColor: '#000000', confirmColor: '#526BB1' })
  if (confirm)
    uni.navigateTo({ url: loginPage })
}

/** The service ended the login that a call carried. Another login that began meanwhile stays. Tells whether it was ended. */
export function loseLogin(token: string): boolean {
  if (token !== getToken())
    return false
  for (const key of ['LOGIN_STATUS_TOKEN', 'USER_INFO', 'QUICK_BUY_CONFIG'] as const)
    removeStorageSync(key)
  endLogin()
  toLogin()
  return true
}
