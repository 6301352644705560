import type { LoginAnswer, OutsideLogin } from '@/api/login'
import type { GoogleIdentity } from '@/platform/outsideLogin'
import { bindingQuorvel, iosBindingQuorvel } from '@/api/binding'
import { globalApi, googleLogin } from '@/api/login'
import { inviterId } from '@/composables/account/inviter'
import { $t } from '@/locale'
import { getAppleIdentity, getWXCode } from '@/platform/outsideLogin'
import { isIos } from '@/platform/systemInfo'
import { RequestError } from '@/request/error'

// Each way for users to prove who they are, up to the answer of the service.

export interface Credentials { account: string, password: string }

/** A login of WeChat or Apple that no account holds yet. */
export interface PendingLogin { provider: 'wechat' | 'apple', key: string }

/** Nothing came of a login, and the service has no word on why. */
export class LoginFailed extends RequestError {
  constructor() {
    super('refused', $t('login.loginFail'))
  }
}

export const wechatType = (): OutsideLogin => isIos() ? 'iosWx' : 'androidWx'

export const byPassword = ({ account, password }: Credentials) =>
  globalApi({ globalLoginTypeEnum: 'QUORVEL', account, password, spread_spid: inviterId() })

export const byCode = ({ account, code }: { account: string, code: string }) =>
  globalApi({ globalLoginTypeEnum: 'VERIFY', account, captcha: code, spread_spid: inviterId() })

export async function byCarrier(phoneCode?: string) {
  if (!phoneCode)
    throw new LoginFailed()
  return globalApi({ globalLoginTypeEnum: 'PHONE', phoneCode })
}

export async function byWechat() {
  const code = await getWXCode().catch(() => Promise.reject(new LoginFailed()))
  return globalApi({ globalLoginTypeEnum: isIos() ? 'WECHAT_APP_IOS' : 'WECHAT_APP_ANDROID', code })
}

export async function byApple(): Promise<LoginAnswer> {
  const { email, identityToken, openId } = await getAppleIdentity()
  const answer = await globalApi({ globalLoginTypeEnum: 'IOS', account: email, identityToken, spread_spid: inviterId() ?? 0 })
  return { ...answer, openId: openId || answer.openId }
}

export async function byGoogle(identity: GoogleIdentity): Promise<LoginAnswer> {
  const answer = await googleLogin({ ...identity, type: 'google' })
  return { ...answer, openId: answer.openId || identity.openId }
}

/** Logs in to an account, which the outside login belongs to from then on. */
export function byBinding({ account, password }: Credentials, { provider, key }: PendingLogin) {
  const binding = { account, password, key, spread_spid: inviterId() }
  return provider === 'apple' ? iosBindingQuorvel({ ...binding, type: 'ios' }) : bindingQuorvel({ ...binding, type: wechatType() })
}

/** The outside login that the address of a page hands over. The pages have two words for Apple. */
export const pendingLoginIn = ({ key, authKeyType }: { key?: string, authKeyType?: string }): PendingLogin | undefined =>
  key ? { key, provider: authKeyType === 'apple' || authKeyType === 'appleLogin' ? 'apple' : 'wechat' } : undefined
