/*
 * Lets a user prove who they are, set a pay password, register device keys, and turn either into a
 * token that authorises a payment. The calls form chains: one step issues something under a
 * purpose, and a later step redeems it under the same purpose. Identity checks lead to saving a
 * password; a password authorisation leads to registration options and then to a stored key; a
 * challenge leads to a biometric authorisation. The state between calls lives in the world's
 * `paySecurity`, `codes` and `payments`.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { PayTarget } from '../world/buying/payments'
import type { User } from '../world/users'
import type { NewCredential, NewPayPassword } from '@/api/paySecurity'
import type { IdentityPurpose } from '@/domain/paySecurity/protocol'
import { randomUUID } from 'node:crypto'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { requireSignature } from '../world/paySecurity'

/**
 * One body type serves all the posts, though a call sends only some of these fields. Nothing here
 * checks at run time that the ones a handler reads are present.
 */
interface Fields { purpose: IdentityPurpose, code: string, password: string, credentialId: string, challengeId: string, biometricEnrollmentToken: string }
interface Call { Body: Fields & PayTarget & NewCredential & NewPayPassword }

/** The pay password, and the keys with which devices pay in its place. */
export const paySecurity: Routes = (server, world) => {
  const security = () => world().paySecurity
  // Looks up the user before the handler runs, so that handlers deal with a user and a body and
  // not with the request.
  const forUser = <Answer>(answer: (user: User, body: Call['Body']) => Answer) => (request: FastifyRequest<Call>) => answer(userOf(request, world()), request.body)

  server.get<{ Querystring: { credentialId?: string } }>('/pay/security/status', (request) => {
    const user = userOf(request, world())
    return ok({ passwordSet: user.info.isSetPayPassword, biometricAvailable: security().of(user).credentials.has(request.query.credentialId ?? '') })
  })

  server.post<Call>('/pay/security/password/sms/send', forUser((user, { purpose }) => {
    // The purpose is part of the key, so a code sent for `PASSWORD_SET` doesn't match when
    // `PASSWORD_RESET` is verified. Sending and verifying must build the key alike.
    world().codes.send(`${purpose}:${user.info.phone}`)
    return ok(true, '验证码已发送至绑定手机号')
  }))

  server.post<Call>('/pay/security/password/identity/verify', forUser((user, { purpose, code }) => {
    if (!world().codes.isRight(`${purpose}:${user.info.phone}`, code))
      throw new Refusal(500, '验证码错误')
    // This id comes back as `identityToken` when the password is saved.
    return ok(security().issue(user, purpose).id)
  }))

  server.post<Call>('/pay/security/password/identity/authorize', forUser((user, { purpose, password }) => {
    security().checkPassword(user, password)
    return ok(security().issue(user, purpose).id)
  }))

  // The route fixes the purpose here, not the client. Redeeming comes first, so that a refusal
  // there leaves the old password in place.
  const savePassword = (purpose: IdentityPurpose) => forUser((user, { identityToken, password, confirmPassword }) => {
    security().redeem(user, purpose, identityToken)
    security().setPassword(user, password, confirmPassword)
    return ok(true)
  })
  server.post<Call>('/pay/security/password/set', savePassword('PASSWORD_SET'))
  server.post<Call>('/pay/security/password/change', savePassword('PASSWORD_CHANGE'))
  server.post<Call>('/pay/security/password/reset', savePassword('PASSWORD_RESET'))

  // Whatever the body holds besides the password describes what is to be paid. The second token
  // lets the client go on to register a device without asking for the password again.
  server.post<Call>('/pay/security/password/authorize', forUser((user, { password, ...target }) => {
    security().checkPassword(user, password)
    return ok({ payAuthorizationToken: world().payments.authorize(user, target), biometricEnrollmentToken: security().issue(user, 'BIOMETRIC_ENROLLMENT').id })
  }))

  // For users without a pay password; once one is set, this way is closed to them.
  server.post<Call>('/pay/security/legacy-confirm/authorize', forUser((user, target) => {
    if (user.info.isSetPayPassword)
      throw new Refusal(500, '请使用支付密码完成支付')
    return ok({ payAuthorizationToken: world().payments.authorize(user, target) })
  }))

  server.post<Call>('/pay/security/biometric/registration/options', forUser((user, { biometricEnrollmentToken }) => {
    security().redeem(user, 'BIOMETRIC_ENROLLMENT', biometricEnrollmentToken)
    // The device signs this nonce, and the id returns as `registrationId` with the signature.
    const { id, nonce } = security().issue(user, 'REGISTRATION')
    return ok({ registrationId: id, nonce })
  }))

  server.post<Call>('/pay/security/biometric/credentials', forUser((user, { registrationId, publicKey, signature }) => {
    // The nonce is taken from the redeemed registration, not from the body, and the signature is
    // checked before the key is stored.
    requireSignature(publicKey, security().redeem(user, 'REGISTRATION', registrationId).nonce, signature)
    const credentialId = randomUUID()
    security().of(user).credentials.set(credentialId, publicKey)
    return ok({ credentialId })
  }))

  server.post<Call>('/pay/security/biometric/challenges', forUser((user, target) => {
    // No password is checked on this path, so the lock has to be asked about explicitly.
    security().refuseWhileLocked(user)
    // The target is kept with the challenge, so that the signature given later counts for this
    // payment.
    const { id, nonce } = security().issue(user, 'CHALLENGE', target)
    return ok({ challengeId: id, signPayload: nonce })
  }))

  server.post<Call>('/pay/security/biometric/authorize', forUser((user, { challengeId, credentialId, signature }) => {
    // What gets authorised is the target stored with the challenge; one sent along in this body is
    // ignored.
    const { nonce, target } = security().redeem(user, 'CHALLENGE', challengeId)
    const publicKey = security().of(user).credentials.get(credentialId)
    if (!publicKey)
      throw new Refusal(500, '生物凭证已失效')
    requireSignature(publicKey, nonce, signature)
    return ok({ payAuthorizationToken: world().payments.authorize(user, target) })
  }))

  // The answer tells whether there was such a key: revoking an unknown id yields false, not a
  // refusal.
  server.post<Call>('/pay/security/biometric/credentials/revoke', forUser((user, { credentialId }) => ok(security().of(user).credentials.delete(credentialId))))
  server.post<Call>('/pay/security/biometric/credentials/revoke-all', forUser((user) => {
    security().of(user).credentials.clear()
    return ok(true)
  }))
}
