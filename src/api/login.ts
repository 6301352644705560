import { get, post, request } from '@/request'

export interface LoginAnswer {
  /** "register" is a new account, or an outside login without one: `key` then leads on to it. */
  type: 'login' | 'register'
  token: string
  uid: number
  openId: string
  key: string
}

/** The id of who invited the user. */
interface Invited { spread_spid?: number | string }

/** What proves a user. */
export type LoginRequest
  = | { globalLoginTypeEnum: 'QUORVEL', account: string, password: string } & Invited
    | { globalLoginTypeEnum: 'VERIFY', account: string, captcha: string } & Invited
    | { globalLoginTypeEnum: 'PHONE', phoneCode: string }
    | { globalLoginTypeEnum: 'IOS', account: string, identityToken: string } & Invited
    | { globalLoginTypeEnum: 'WECHAT_APP_IOS' | 'WECHAT_APP_ANDROID', code: string }
    | { globalLoginTypeEnum: 'WECHAT_PROGRAM', code: string, phoneCode: string, type: 'routine' } & Invited

export const globalApi = (login: LoginRequest) => post<LoginAnswer>('global/login', login, { noAuth: true })

export interface GoogleProfile { type: 'google', nickName: string, openId: string, unionId: string, email: string }

export const googleLogin = (profile: GoogleProfile) => post<LoginAnswer>('google/login', profile, { noAuth: true })
export const getLogout = () => get('logout')

// Codes by SMS and e-mail.

export interface SentCode {
  /** Seconds until another one may be asked for. */
  expireTime?: number
  /** What the user should know about the limit. */
  limitMsg?: string
}

export const regSendSmsCode = (phone: string) => get<SentCode | null>('phone/sendSmsCode', { phone }, { noAuth: true })
export const sendEmailCodeV2 = (query: { email: string }) => get<SentCode | null>('email/getEmailCode', query, { noAuth: true })

// A wrong code is a failure.
export const checkCodeSMS = (query: { phone: string, code: string }) => get('checkCodeSMS', query, { noAuth: true })
export const checkEmailCode = (query: { email: string, code: string }) => get('email/checkEmailCode', query, { noAuth: true })

// New accounts.

/** A registration can be refused in an answer that is no failure: only the status 200 means success. */
export interface RegistrationAnswer { status: number, msg: string }

export interface Registration {
  email: string
  password: string
  confirmPassword: string
  /** The code that was sent, in both fields. */
  captcha: string
  code: string
  /** The inviter's id; 0 for none. */
  spread_spid: number
  /** The key of an outside login that waits for its account. */
  authKey: string | null
  language?: 1
}

export const register = (account: { account: string, captcha: string, password: string, spread_spid: number }) =>
  post('register', account, { noAuth: true })
/** For users abroad. */
export const registerAccount = (account: Registration) => post<RegistrationAnswer>('reg/Quorvel', account, { noAuth: true })
/** For mainland users. */
export const phoneReg = (account: Registration & { phone: string }) =>
  post<RegistrationAnswer>('reg/regByPhone', account, { noAuth: true })
/** The status is 211 for an address that has an account, 213 when codes are asked for too often. */
export const sendEmailCode = (account: { email: string }) => post<RegistrationAnswer>('reg/sendEmailCode', account, { noAuth: true })
/** The regions that a new user chooses from; none for a known account. */
export const isNewUser = (query: { account: string }) => get<{ name: string, code: string }[] | null>('isNewUser', query, { noAuth: true })

/** Completes the account of an outside login; `key` is that of its login answer. */
export interface BoundAccount { phone: string, captcha: string, email?: string, key: string, type: OutsideLogin | 'google' }

export const wechatRegBindInfo = (account: BoundAccount) =>
  post<{ token: string, uid: number }>('wechat/register/binding/email/phone', account, { noAuth: true })
export const googleRegBindInfo = (account: BoundAccount) =>
  post<{ token: string, uid: number }>('wechat/register/google/binding/email/phone', account, { noAuth: true })

// What proves the user. A changed password ends the login; the answer is the token of the next one.

export const registerResetV2 = (reset: { account: string, captcha: string, password: string, confirmPassword: string }) =>
  post<string>('register/resetPwd', reset, { noAuth: true })
export const oldPasswordUpdate = (change: { oldPassword: string, password: string, confirmPassword: string }) =>
  post<string>('user/oldPasswordUpdate', change, { noAuth: true })

/** Binds a phone number or an e-mail address; `operationalBehavior` is true when the address replaces another. */
export const changeEmailAndPhone = (binding: { phone?: string, email?: string, captcha: string, operationalBehavior?: boolean }) =>
  post('update/binding/verify/emailAndPhone', binding, { noAuth: true })

export type OutsideLogin = 'iosWx' | 'androidWx'

/** Takes all that WeChat tells of the user, or the code of his login there. */
export const bindingWeChat = (identity: object & { type: OutsideLogin }) => post('wechat/bindingWeChat', identity, { noAuth: true })
/** The answer's `message` is the token of the next login. */
export const unbindWeChatV2 = (loginType: OutsideLogin) =>
  request.post(`wechat/unbindWeChatV2?loginType=${loginType}`, undefined, { noAuth: true })
