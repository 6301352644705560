/*
 * Turns one opening of the verification sheet into a token, by password or by biometric prompt.
 * The caller opens the sheet with a request, and `startVerification` builds the reactive state and
 * the actions that the sheet shows for it. Success by either way, or going off to reset the
 * password, answers the opening, which closes it and settles the caller's promise. A failure
 * leaves it open, and `mode` decides whether the user sees the password, the running prompt or the
 * offer to retry. Calls may outlast the opening, so `isOpen` is checked again after waiting.
 */
import type { Opening, Sheet } from './sheet'
import type { PayOrigin } from '@/domain/paySecurity/password'
import type { IdentityPurpose, Purchase } from '@/domain/paySecurity/protocol'
import { reactive } from 'vue'
import { authorizePasswordIdentity, authorizePasswordPay } from '@/api/paySecurity'
import { uigo } from '@/composables/navigation/uigo'
import { forgotPasswordRoute } from '@/domain/paySecurity/password'
import { payTargetOf } from '@/domain/paySecurity/protocol'
import { $t } from '@/locale'
import { isIos } from '@/platform/systemInfo'
import { tw } from '@/platform/toast'
import { isRequestError } from '@/request/error'
import { pointReport } from '@/tracking/pointReport'
import { currentUid, getBioAvailability, isLockoutError, markBalancePayByPwd } from './biometric'
import { authorizeBiometricPayment } from './credential'
import { PaySecurityError, showSecurityError, tokenOf } from './errors'
import { useSheet } from './sheet'

export interface VerifyRequest extends Purchase, PayOrigin {
  title?: string
  /** Begins with the biometric prompt; the caller has found it usable. */
  allowBio?: boolean
  /** The password proves who the user is, and pays nothing. */
  purpose?: IdentityPurpose
  /** For the report of a failed proof. */
  sourcePage?: string
}

/** `goneToReset`: the user forgot the password, and the page for a new one is opening. */
export type VerifyAnswer = { status: 'authorized', token: string } | { status: 'cancelled' | 'goneToReset' }

export type VerifySheet = Sheet<VerifyRequest, VerifyAnswer>

/** For `<PayPwdVerify :sheet>`. */
export const useVerifySheet = (): VerifySheet => useSheet<VerifyRequest, VerifyAnswer>({ status: 'cancelled' })

/** Asks for the password that switching on biometric payment takes. */
export const askEnrollmentToken = (sheet: VerifySheet, sourcePage: string) =>
  sheet.open({ title: $t('user_pay_pwd.verifyIdentityTitle'), purpose: 'BIOMETRIC_ENROLLMENT', sourcePage })

/**
 * Without a result it reports the tap on the switch, with one the outcome.
 */
export const reportBioSwitch = (operate: '开启' | '关闭', source_page: string, result?: '成功' | '失败') => result
  ? pointReport.event('BALPWD_result_biometric_pay_switch', { operate, result, source_page })
  : pointReport.event('BALPWD_click_biometric_pay_switch', { operate, source_page })

/** What happens during one opening of the verification sheet. */
export function startVerification(opening: Opening<VerifyRequest, VerifyAnswer>) {
  const { request } = opening
  const { purpose, sourcePage } = request
  let hasRetried = false
  const state = reactive({
    title: request.title || $t('user_pay_pwd.verifyTitle'),
    mode: 'pwd' as 'pwd' | 'bio' | 'bioFailed',
    password: '',
    submitting: false,
    submitPassword,
    switchToPwd,
    retryBiometric,
    goForgot,
  })

  // A proof of identity may yield an empty token here, which `enroll` refuses later; a payment
  // without a token throws in `tokenOf`.
  async function tokenFor(password: string): Promise<string> {
    if (purpose)
      return await authorizePasswordIdentity({ purpose, password }) ?? ''
    const answer = await authorizePasswordPay({ ...payTargetOf(request), password })
    const token = tokenOf(answer)
    // The user may have closed the sheet during the call. Its late token is dropped, so no marker
    // may be left for the result page either.
    if (request.scene === 'order' && opening.isOpen)
      markBalancePayByPwd(answer.biometricEnrollmentToken)
    return token
  }

  async function submitPassword(password: string) {
    if (state.submitting || !opening.isOpen)
      return
    state.submitting = true
    try {
      opening.answer({ status: 'authorized', token: await tokenFor(password) })
    }
    catch (error) {
      // The wrong-password text is passed only for a refusal by the service, so that a lost
      // connection isn't blamed on the password.
      showSecurityError(error, isRequestError(error, 'refused') ? $t('user_pay_pwd.pwdWrong') : undefined)
      if (purpose === 'BIOMETRIC_ENROLLMENT' && sourcePage)
        reportBioSwitch('开启', sourcePage, '失败')
    }
    finally {
      state.password = ''
      state.submitting = false
    }
  }

  function switchToPwd() {
    state.mode = 'pwd'
  }

  function tellLocked() {
    tw($t('user_pay_pwd.bioLockedRetryTip'))
    switchToPwd()
  }

  /** The prompt of iOS tells of a lockout by itself, and its "cancel" is also how the user leaves a failed try. */
  async function afterBioFailure(error: unknown) {
    if (!isIos()) {
      const { available, locked } = await getBioAvailability()
      // Only an explicit `false` counts as unavailable. When the phone doesn't tell, `available`
      // is undefined and the user may still retry.
      if (isLockoutError(error) || locked || available === false)
        return tellLocked()
      // A first cancel leads to the password; after a retry the user has chosen biometrics, so a
      // cancel keeps the retry on offer.
      if (error instanceof PaySecurityError && error.code === 'cancel' && !hasRetried)
        return switchToPwd()
    }
    state.mode = 'bioFailed'
  }

  async function tryBiometric() {
    state.mode = 'bio'
    try {
      const token = await authorizeBiometricPayment(currentUid(), payTargetOf(request), () => opening.isOpen)
      opening.answer({ status: 'authorized', token })
    }
    catch (error) {
      if (opening.isOpen)
        await afterBioFailure(error)
    }
  }

  async function retryBiometric() {
    if (state.mode === 'bio')
      return
    // Set before the wait below, so that a second tap meanwhile returns early and brings up no
    // second prompt.
    state.mode = 'bio'
    hasRetried = true
    // Asking the device first spares a locked-out user a challenge that can't be signed.
    return (await getBioAvailability()).locked ? tellLocked() : tryBiometric()
  }

  function goForgot() {
    // The answer has to come before the navigation: leaving the page dismisses the sheet, and the
    // caller would get `cancelled` instead.
    opening.answer({ status: 'goneToReset' })
    uigo(forgotPasswordRoute(request))
  }

  // Not awaited, but `mode` is already `bio` when the state is returned, so the sheet doesn't
  // start on the password.
  if (request.allowBio)
    tryBiometric()
  return state
}

export type Verification = ReturnType<typeof startVerification>
