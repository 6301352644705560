import { sandboxHost } from '@/config/hosts'
import { askOtherApp, isCancelled } from './otherApp'
import { testIdentity } from './testIdentity'

export type AppleIdentity = typeof testIdentity.apple
export type GoogleIdentity = typeof testIdentity.google

/** "consent": the user declined. "authorization": the phone has no such service. "profile": it didn't tell who the user is. */
export class OutsideLoginError extends Error {
  constructor(readonly step: 'consent' | 'authorization' | 'profile') {
    super(`The ${step} of an outside login failed`)
  }
}

function inBrowser<Identity>(identity: Identity): Identity {
  if (!sandboxHost)
    throw new OutsideLoginError('authorization')
  return identity
}

/** The framework has this provider, but its types don't know it. */
const google = 'google' as 'apple'

const authorize = (options: UniNamespace.LoginOptions) => new Promise<UniNamespace.LoginRes>((success, fail) =>
  uni.login({ ...options, success, fail: error => fail(new OutsideLoginError(isCancelled(error) ? 'consent' : 'authorization')) }))

/** WeChat is an app of its own. Apple and Google ask in a sheet over the client, which is still there for who left it to look up a code. */
async function authorizeInWechat(options: Omit<UniNamespace.LoginOptions, 'provider'> = {}) {
  const answer = await askOtherApp(authorize({ ...options, provider: 'weixin' }), 10_000)
  if (answer === 'silent')
    throw new OutsideLoginError('consent')
  return answer
}

const readProfile = <Profile>(provider: 'apple' | 'weixin') => new Promise<Partial<Profile>>((done, fail) =>
  uni.getUserInfo({ provider, success: ({ userInfo }) => done(userInfo as object as Partial<Profile>), fail: () => fail(new OutsideLoginError('profile')) }))

/** What the service exchanges for the user's WeChat identity; it is good once. */
export async function getWXCode(): Promise<string> {
  if (!__PHONE__)
    return inBrowser(testIdentity.wechatCode)
  const { code } = await authorizeInWechat({ onlyAuthorize: true })
  if (!code)
    throw new OutsideLoginError('authorization')
  return code
}

/**
 * What the service is to know the user's WeChat by: all that it tells of him, or the code of his login. Only a package that
 * holds WeChat's secret, where anybody could read it, may log in and be told more; others may ask for a code.
 */
export async function getWechatIdentity(): Promise<object> {
  if (!__PHONE__)
    return inBrowser({ openId: testIdentity.wechatCode })
  const { code } = await authorizeInWechat().catch((error: OutsideLoginError) =>
    error.step === 'consent' ? Promise.reject(error) : authorizeInWechat({ onlyAuthorize: true }))
  const profile = await readProfile<{ openId: string }>('weixin').catch(() => undefined)
  if (profile?.openId)
    return profile
  if (!code)
    throw new OutsideLoginError('profile')
  return { code }
}

/** Else the phone gives its last answer again, however old. It ends well also when there was nothing to log out of. */
const doAppleLogout = () => new Promise<void>((done) => {
  const end = () => done()
  plus.oauth.getServices((services: PlusOauthAuthService[]) => {
    const apple = services.find(({ id }) => id === 'apple')
    return apple ? apple.logout(end, end) : end()
  }, end)
})

export async function getAppleIdentity(): Promise<AppleIdentity> {
  if (!__PHONE__)
    return inBrowser(testIdentity.apple)
  await doAppleLogout()
  await authorize({ provider: 'apple', timeout: 10_000 })
  const { openId = '', email, identityToken } = await readProfile<AppleIdentity>('apple')
  return { openId, email: email || '', identityToken: identityToken || '' }
}

export async function getGoogleIdentity(): Promise<GoogleIdentity> {
  if (!__PHONE__)
    return inBrowser(testIdentity.google)
  await authorize({ provider: google })
  const { openId = '', unionId = '', nickName = '', email = '' } = await readProfile<GoogleIdentity>(google)
  return { openId, unionId, nickName, email }
}

/** Whether the client runs as a web page inside of WeChat. */
export const isWechatBrowser = () => !__PHONE__ && /micromessenger/i.test(navigator.userAgent)
