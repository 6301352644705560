import type { LoginAnswer, OutsideLogin } from './login'
import type { UserInfo } from '@/domain/account/user'
import { get, post, request } from '@/request'

interface Proof { phone: string, captcha: string }

// Their `message` tells the user how it went.
export const registerVerify = (phone: string) => request.post('sendCode', { phone }, { noAuth: true }, true)
export const phoneRegisterReset = (change: { account: string, captcha: string, password: string }) => request.post('register/reset', change, { noAuth: true })
export const bindingPhone = (proof: Proof) => request.post('update/binding', proof)

/** Proves the number bound so far. */
export const bindingVerify = (proof: Proof) => post('update/binding/verify', proof)

/** Ties a login from outside, which `key` stands for, to an account, and logs in to it. */
export interface AccountBinding { account: string, password: string, key: string, spread_spid?: number | string }

export const bindingQuorvel = (binding: AccountBinding & { type: OutsideLogin }) =>
  post<LoginAnswer>('wechat/register/binding/quorvel', binding, { noAuth: true })
export const iosBindingQuorvel = (binding: AccountBinding & { type: 'ios' }) =>
  post<LoginAnswer>('ios/bindingQuorvel', binding, { noAuth: true })

export interface AuthorizationRequest {
  clientId: string
  responseType: 'code'
  redirectUri: string
  state: string
  /** A JSON list. */
  scope: string
}

/** Gives the link by which another web service of the house knows the user. */
export const oauth2Authorize = (query: AuthorizationRequest) => get<string>('oauth2/authorize', query)

/** The order of a product that another app sold, and the login of its buyer when the link proves who that is. */
export const getOrderNoAndAutoLogin = (externalProductId: string, qvnToken: string, shopToken: string) =>
  get<Partial<UserInfo> & { token?: string, orderNo?: string }>('order/getOrderNoAndAutoLogin', { externalProductId, qvnToken, shopToken }, { noAuth: true })
