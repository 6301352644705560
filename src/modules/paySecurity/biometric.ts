import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { isLockedOut } from '@/domain/paySecurity/lockout'
import { askSecureHardware } from '@/platform/paySecurity'
import { checkFingerprint } from '@/platform/paySecurity/fingerprint'
import { isIos } from '@/platform/systemInfo'
import { useApp } from '@/store/app'
import { PaySecurityError } from './errors'

/** Off, biometric payment is offered nowhere. */
export const BIO_PAY_READY = true

/** Empty for a guest. */
export const currentUid = () => String(useApp().uid ?? '')

// What the device can do. These questions never reject.

export interface BioAvailability {
  /** Absent when the phone doesn't tell. */
  available?: boolean
  /** Not available because of too many failures. */
  locked: boolean
  biometryType: string
}

export async function getBioAvailability(): Promise<BioAvailability> {
  const result = BIO_PAY_READY ? await askSecureHardware('canAuthenticate', {}) : undefined
  const available = result?.code === 200 ? result.isAvailable === true : undefined
  return { available, locked: !available && isLockedOut(result), biometryType: result?.biometryType || 'NONE' }
}

export const isSupported = async () => Boolean((await getBioAvailability()).available)

export async function getBioLabel() {
  const { code, biometryType } = await askSecureHardware('canAuthenticate', {})
  return (code === 200 ? biometryType === 'FACE_ID' : isIos()) ? '面容' : '指纹'
}

export const isLockoutError = (error: unknown) => error instanceof PaySecurityError && (isLockedOut({ message: error.message }) || isLockedOut(error.raw))

/** Has the system recognise the user, without the plugin and without a key. */
export async function authenticate(message = `请验证${isIos() ? '面容' : '指纹'}以完成支付`) {
  const outcome = await checkFingerprint(message)
  if (outcome.status !== 'success')
    throw new PaySecurityError(outcome.status, outcome.status === 'fail' ? outcome.message || '验证失败' : '设备不支持生物验证')
}

// What this device remembers of each user.

export const getBioEnabled = (uid: string) => ['true', '1'].includes(String(getStorageSync(`bioPayEnabled:${uid}`)))

export function getCredentialId(uid: string): string {
  const id = getStorageSync(`bioPayCredential:${uid}`)
  return typeof id === 'string' ? id : ''
}

/** Biometric payment is switched on; whether it can be used now is for the device and the service to say. */
export const isBioOn = (uid: string) => getBioEnabled(uid) && getCredentialId(uid) !== ''

export function setLocalBio(uid: string, credentialId: string) {
  if (!uid)
    return
  safeSetStorageSync(`bioPayCredential:${uid}`, credentialId)
  safeSetStorageSync(`bioPayEnabled:${uid}`, credentialId !== '')
}

export const clearLocalBio = (uid: string) => setLocalBio(uid, '')

export const getBioGuideShown = (uid: string) => !uid || Boolean(getStorageSync(`bioGuideShown:${uid}`))
export const setBioGuideShown = (uid: string) => uid && safeSetStorageSync(`bioGuideShown:${uid}`, true)

// A payment by password leaves a token with which the result page can offer biometric payment.

let marker: { byPwd: true, enrollmentToken: string } | null = null

export function markBalancePayByPwd(enrollmentToken = '') {
  marker = { byPwd: true, enrollmentToken }
}

export function consumeBalancePayByPwd() {
  const taken = marker
  marker = null
  return taken
}
