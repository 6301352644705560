import type { IdentityPurpose, PaySecurityStatus, PayTarget } from '@/domain/paySecurity/protocol'
import { get, post, request } from '@/request'

/** With a `credentialId`, it also tells whether this device may still pay by it. */
export const getPaySecurityStatus = (query: { credentialId?: string }) => get<PaySecurityStatus | null>('pay/security/status', query)

// Proving who one is. Both ways answer with a token for the purpose.

export const sendPasswordSms = (purpose: IdentityPurpose) => request.post('pay/security/password/sms/send', { purpose })
export const verifyPasswordSms = (proof: { purpose: IdentityPurpose, code: string }) => post<string>('pay/security/password/identity/verify', proof)
export const authorizePasswordIdentity = (proof: { purpose: IdentityPurpose, password: string }) =>
  post<string | null>('pay/security/password/identity/authorize', proof)

export interface NewPayPassword { identityToken: string, password: string, confirmPassword: string }

export const setPassword = (body: NewPayPassword) => post('pay/security/password/set', body)
export const changePassword = (body: NewPayPassword) => post('pay/security/password/change', body)
export const resetPassword = (body: NewPayPassword) => post('pay/security/password/reset', body)

// Allowing one payment from the balance.

export interface PayAuthorization {
  payAuthorizationToken?: string
  /** Lets the user switch on biometric payment without typing the password again. */
  biometricEnrollmentToken?: string
  expiresIn?: number
  /** Why there is no token. */
  message?: string
  msg?: string
}

/** What is asked for is the answer's `data` or the answer itself; why it is missing stands beside it. */
async function ask<Answer extends object>(path: string, body: object): Promise<Answer> {
  const answer = await request.post<Answer | null>(`pay/security/${path}`, body)
  return { ...answer, ...answer.data } as Answer
}

export const authorizePasswordPay = (body: PayTarget & { password: string }) => ask<PayAuthorization>('password/authorize', body)
/** For users who have no pay password. */
export const authorizeLegacyConfirmPay = (target: PayTarget) => ask<PayAuthorization>('legacy-confirm/authorize', target)
export const createBiometricChallenge = (body: PayTarget & { credentialId: string }) =>
  ask<{ challengeId?: string, signPayload?: string }>('biometric/challenges', body)
export const authorizeBiometricPay = (body: { challengeId: string, credentialId: string, signature: string }) =>
  ask<PayAuthorization>('biometric/authorize', body)

// The keys of devices.

export interface NewCredential { registrationId: string, publicKey: string, signature: string, algorithm: 'EC_P256_SHA256' }

export const getBiometricRegistrationOptions = (body: { biometricEnrollmentToken: string, platform: 'IOS' | 'ANDROID' }) =>
  ask<{ registrationId?: string, nonce?: string }>('biometric/registration/options', body)
export const registerBiometricCredential = (credential: NewCredential) =>
  ask<{ credentialId?: string, id?: string }>('biometric/credentials', credential)
export const deleteBiometricCredential = (credentialId: string) => post('pay/security/biometric/credentials/revoke', { credentialId })
export const revokeAllBiometricCredentials = () => post('pay/security/biometric/credentials/revoke-all', {})
