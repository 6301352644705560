import { sandboxHost } from '@/config/hosts'
import { askOtherApp } from './otherApp'
import { testIdentity } from './testIdentity'

export type AppleIdentity = typeof testIdentity.apple
export type GoogleIdentity = typeof testIdentity.google

/** "authorization": the user declined, or the phone has no such service. "profile": it didn't tell who the user is. */
export class OutsideLoginError extends Error {
  constructor(readonly step: 'authorization' | 'profile') {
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
  uni.login({ ...options, success, fail: () => fail(new OutsideLoginError('authorization')) }))

/** WeChat is an app of its own. Apple and Google ask in a sheet over the client, which is still there for who left it to look up a code. */
async function authorizeInWechat(options: Omit<UniNamespace.LoginOptions, 'provider'> = {}) {
  const answer = await askOtherApp(authorize({ ...options, provider: 'weixin' }))
  if (answer === 'silent')
    throw new OutsideLoginError('authorization')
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

/** All that WeChat tells of the user. */
export async function getWechatProfile(): Promise<object> {
  if (!__PHONE__)
    return inBrowser({ openId: testIdentity.wechatCode })
  await authorizeInWechat()
  return readProfile('weixin')
}

/** Has Apple ask anew who logs in. It ends well also when there was nothing to log out of. */
export const doAppleLogout = () => new Promise<void>((done) => {
  if (!__PHONE__)
    return done()
  const end = () => done()
  plus.oauth.getServices((services: PlusOauthAuthService[]) => {
    const apple = services.find(({ id }) => id === 'apple')
    return apple ? apple.logout(end, end) : end()
  }, end)
})

export async function getAppleIdentity(): Promise<AppleIdentity> {
  if (!__PHONE__)
    return inBrowser(testIdentity.apple)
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
