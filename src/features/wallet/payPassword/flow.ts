/*
 * Carries one attempt to set, change or reset a pay password through the stages identity, setNew,
 * confirmNew and saved. A proof leaves its token in the closure, `takeNewPin` keeps the first
 * entry, and `confirmNewPin` compares it with the second, saves it and hands it to `onSaved`.
 * Callers see the stage and what is being typed, while the token and the kept PINs stay in the
 * closure.
 */
import { reactive } from 'vue'
import { authorizePasswordIdentity, changePassword, resetPassword, sendPasswordSms, setPassword, verifyPasswordSms } from '@/api/paySecurity'
import { whileLoading } from '@/composables/loading/whileLoading'
import { newPinProblem } from '@/domain/paySecurity/password'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { isRequestError, mayBeDone, showError } from '@/request/error'
import { pointReport } from '@/tracking/pointReport'

export type Mode = 'set' | 'modify' | 'reset'

/** What proves who the user is: the present password, or a code sent to the phone. */
export type Proof = 'pwd' | 'phone'

const reportResult = (result: '成功' | '失败') => pointReport.event('BALPWD_result_pay_pwd_set', { result })

/** One way from the proof to a new pay password. Another mode or proof is another flow, so no token strays into it. */
export function startFlow(mode: Mode, proof: Proof, onSaved: (pin: string) => void) {
  const purpose = mode === 'set' ? 'PASSWORD_SET' : 'PASSWORD_RESET'
  // The proof matters only outside mode 'set': the present password leads to `changePassword`, a
  // code to `resetPassword`.
  const save = mode === 'set' ? setPassword : proof === 'pwd' ? changePassword : resetPassword
  let identityToken = ''
  let oldPin: string | undefined
  let newPin = ''
  /** An answer got lost, and nobody knows which password holds. */
  let isUnsure = false

  const flow = reactive({
    mode,
    proof,
    stage: 'identity' as 'identity' | 'setNew' | 'confirmNew' | 'saved',
    pin: '',
    code: '',
    sendCode: () => sendPasswordSms(purpose),
    proveByCode,
    proveByPassword,
    takeNewPin,
    confirmNewPin,
  })

  // The stages share `flow.pin`, so without clearing it the first entry would already stand in the
  // confirmation.
  function goTo(stage: typeof flow.stage) {
    flow.stage = stage
    flow.pin = ''
  }

  function refuse(text: string) {
    reportResult('失败')
    tw(text)
    goTo('setNew')
  }

  async function proveByCode() {
    if (!flow.code)
      return tw($t('user_pay_pwd.enterCode'))
    identityToken = await whileLoading(() => verifyPasswordSms({ purpose, code: flow.code }))
    goTo('setNew')
  }

  async function proveByPassword() {
    // Copied before the wait, so that `oldPin` is what was really sent even if `flow.pin` changes
    // meanwhile.
    const password = flow.pin
    try {
      identityToken = await whileLoading(() => authorizePasswordIdentity({ purpose: 'PASSWORD_CHANGE', password })) ?? ''
      oldPin = password
      goTo('setNew')
    }
    catch (error) {
      flow.pin = ''
      showError(error, isRequestError(error, 'refused') ? $t('user_pay_pwd.currentPwdWrong') : undefined)
    }
  }

  function takeNewPin(pin: string) {
    // `oldPin` is known only after a proof by password; after a code it is undefined.
    const problem = newPinProblem(pin, oldPin)
    if (problem)
      return refuse($t(problem))
    newPin = pin
    goTo('confirmNew')
  }

  // Tries the password as a proof of identity. Any failure counts as no, a lost connection
  // included.
  const isInEffect = (password: string) =>
    whileLoading(() => authorizePasswordIdentity({ purpose: 'PASSWORD_CHANGE', password })).then(() => true, () => false)

  async function confirmNewPin() {
    if (flow.pin !== newPin)
      return refuse($t('user_pay_pwd.pwdNotMatch'))
    try {
      await whileLoading(() => save({ identityToken, password: newPin, confirmPassword: flow.pin }))
    }
    catch (error) {
      // The doubt outlasts one attempt: if an earlier save may have gone through, a later plain
      // refusal is checked as well. When the new PIN turns out to be accepted, the code goes on to
      // report success.
      isUnsure ||= mayBeDone(error)
      if (!isUnsure || !await isInEffect(newPin)) {
        flow.pin = ''
        reportResult('失败')
        return showError(error)
      }
    }
    reportResult('成功')
    flow.stage = 'saved'
    onSaved(newPin)
  }

  return flow
}

export type Flow = ReturnType<typeof startFlow>

/** The service may have masked it already. */
export function maskBoundPhone(phone = ''): string {
  // 12345678901 becomes 123****8901. Fewer than seven digits, or a text with a star, come back
  // unchanged.
  const digits = phone.replace(/\D/g, '')
  return phone.includes('*') || digits.length < 7 ? phone : `${digits.slice(0, 3)}****${digits.slice(-4)}`
}
