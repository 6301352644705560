import type { PayTarget } from '@/domain/paySecurity/protocol'
import {
  authorizeBiometricPay,
  createBiometricChallenge,
  deleteBiometricCredential,
  getBiometricRegistrationOptions,
  registerBiometricCredential,
  revokeAllBiometricCredentials,
} from '@/api/paySecurity'
import { $t } from '@/locale'
import { askSecureHardware } from '@/platform/paySecurity'
import { promptCancelled } from '@/platform/paySecurity/plugin'
import { isIos } from '@/platform/systemInfo'
import { clearLocalBio, getCredentialId, setLocalBio } from './biometric'
import { PaySecurityError, tokenOf } from './errors'

// The life of a device's credential: a key in the phone, its public half at the service, and the id that names it there.

async function generateKey(uid: string): Promise<string> {
  const result = await askSecureHardware('generateKeyPair', { uid })
  if (result.code !== 200)
    throw new PaySecurityError(result.code || 'key_fail', result.message || '生成硬件安全密钥失败', result)
  const publicKey = result.publicKey || result.rawPublicKey
  if (!publicKey)
    throw new PaySecurityError('no_public_key', '原生安全芯片未返回公钥数据')
  return publicKey
}

async function signChallenge(uid: string, payload: string, localizedReason: string, cancelText = '用户取消了生物识别验证'): Promise<string> {
  const result = await askSecureHardware('signChallenge', { uid, payload, localizedReason })
  if (result.code === promptCancelled)
    throw new PaySecurityError('cancel', cancelText)
  if (result.code !== 200 || !result.signature)
    throw new PaySecurityError('sign_fail', result.message || '生物识别签名失败', result)
  return result.signature
}

/** Switches biometric payment on, for a user who has earned the token with the pay password. */
export async function enroll(uid: string, biometricEnrollmentToken?: string | null) {
  if (!biometricEnrollmentToken)
    throw new PaySecurityError('no_token', '生物注册票据缺失')
  const { registrationId, nonce } = await getBiometricRegistrationOptions({ biometricEnrollmentToken, platform: isIos() ? 'IOS' : 'ANDROID' })
  if (!registrationId || !nonce)
    throw new PaySecurityError('enroll_failed', '服务端未返回有效的 registrationId 或 nonce')
  const publicKey = await generateKey(uid)
  const signature = await signChallenge(uid, nonce, '验证以开通生物安全支付', '生物识别验证失败，请重试')
  const registered = await registerBiometricCredential({ registrationId, publicKey, signature, algorithm: 'EC_P256_SHA256' })
  const credentialId = String(registered.credentialId || registered.id || '')
  if (!credentialId)
    throw new PaySecurityError('enroll_failed', '服务端注册凭据成功但未返回 credentialId')
  await askSecureHardware('saveCredentialId', { uid, credentialId })
  setLocalBio(uid, credentialId)
}

/** The token for one payment. `isWanted` keeps the prompt from coming up for a user who has given up meanwhile. */
export async function authorizeBiometricPayment(uid: string, target: PayTarget, isWanted: () => boolean): Promise<string> {
  const credentialId = getCredentialId(uid)
  if (!credentialId)
    throw new PaySecurityError('no_credential', $t('user_pay_pwd.bioAuthFail'))
  const { challengeId, signPayload } = await createBiometricChallenge({ ...target, credentialId })
  if (!challengeId || !signPayload)
    throw new PaySecurityError('invalid_payload', '服务端未返回有效的 challengeId 或 signPayload')
  if (!isWanted())
    throw new PaySecurityError('cancel', $t('common.cancelPay'))
  const signature = await signChallenge(uid, signPayload, '验证以完成余额支付')
  return tokenOf(await authorizeBiometricPay({ challengeId, credentialId, signature }), '生物支付授权失败，请重试')
}

/** Off on this device at once, whether or not the service hears of it. The next enrolment replaces the key. */
export function switchOffBiometric(uid: string) {
  const credentialId = getCredentialId(uid)
  if (credentialId)
    deleteBiometricCredential(credentialId).catch(() => {})
  clearLocalBio(uid)
}

/** The key goes only once the service has revoked its credential. */
export async function unbindBiometric(uid: string) {
  const { credentialId } = await askSecureHardware('getCredentialId', { uid })
  if (credentialId)
    await deleteBiometricCredential(credentialId)
  clearLocalBio(uid)
  await askSecureHardware('deleteBiometricKey', { uid })
}

/** Revokes the user's credentials on all devices, and deletes every key on this one. */
export async function revokeAllBiometric(uid: string) {
  await revokeAllBiometricCredentials()
  clearLocalBio(uid)
  await askSecureHardware('deleteAllKeys', {})
}
