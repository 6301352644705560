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

/** What refuses without `data` says why beside it. */
async function authorize(way: 'password' | 'legacy-confirm' | 'biometric', body: object): Promise<PayAuthorization> {
  const answer = await request.post<PayAuthorization | null>(`pay/security/${way}/authorize`, body)
  return answer.data ?? answer
}

export const authorizePasswordPay = (body: PayTarget & { password: string }) => authorize('password', body)
/** For users who have no pay password. */
export const authorizeLegacyConfirmPay = (target: PayTarget) => authorize('legacy-confirm', target)
export const createBiometricChallenge = (body: PayTarget & { credentialId: string }) =>
  post<{ challengeId?: string, signPayload?: string } | null>('pay/security/biometric/challenges', body)
export const authorizeBiometricPay = (body: { challengeId: string, credentialId: string, signature: string }) => authorize('biometric', body)

// The keys of devices.

export interface NewCredential { registrationId: string, publicKey: string, signature: string, algorithm: 'EC_P256_SHA256' }

export const getBiometricRegistrationOptions = (body: { biometricEnrollmentToken: string, platform: 'IOS' | 'ANDROID' }) =>
  post<{ registrationId?: string, nonce?: string } | null>('pay/security/biometric/registration/options', body)
export const registerBiometricCredential = (credential: NewCredential) =>
  post<{ credentialId?: string, id?: string } | null>('pay/security/biometric/credentials', credential)
export const deleteBiometricCredential = (credentialId: string) => post('pay/security/biometric/credentials/revoke', { credentialId })
export const revokeAllBiometricCredentials = () => post('pay/security/biometric/credentials/revoke-all', {})
