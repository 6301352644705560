import type { Check } from './checks'
import type { PendingLogin } from './proofs'
import type { SignIn, WayOptions } from './signIn'
import type { LoginAnswer } from '@/api/login'
import { phoneReg, registerAccount } from '@/api/login'
import { inviterId } from '@/composables/account/inviter'
import { whileLoading } from '@/composables/loading/whileLoading'
import { useAction } from '@/composables/ui/action'
import { getAppPlatform } from '@/config/configs'
import { checkEmail, checkPhone, checkPwd } from '@/domain/account/inputChecks'
import { $groupT, $t } from '@/locale'
import { tw } from '@/platform/toast'
import { isRequestError, mayBeDone, RequestError } from '@/request/error'
import { reportRegister } from '@/tracking/advertising/conversions'
import { pointReport } from '@/tracking/pointReport'
import { sleep } from '@/utils/sleep'
import { byBinding, byPassword } from './proofs'

/** What the code is sent to, and the account is known by. */
export type Channel = 'phone' | 'email'

/** The builds for abroad have no phone numbers to go by. */
export const registrationChannel = (): Channel => ['ios_cn', 'android_cn', 'other'].includes(getAppPlatform()) ? 'phone' : 'email'

export const emptyRegistration = () => ({ phone: '', email: '', code: '', password: '', confirmPassword: '' })
export type RegistrationForm = ReturnType<typeof emptyRegistration>

export const isFilledIn = ({ phone, ...others }: RegistrationForm, channel: Channel) =>
  Object.values(others).every(Boolean) && (channel === 'email' || phone !== '')

export const phoneChecks = (phone: string): Check[] => [[!phone, 'reg.phoneEmpty'], [!checkPhone(phone), 'reg.inputPhoneError']]
export const emailChecks = (email: string): Check[] => [[!email, 'reg.inputEmail'], [!checkEmail(email), 'forgot_password.inputEmailError']]

/** Of the registration forms that the login pages hold. */
export function registrationChecks({ phone, email, code, password, confirmPassword }: RegistrationForm, channel: Channel): Check[] {
  return [
    ...channel === 'phone' ? phoneChecks(phone) : emailChecks(email),
    [!code, 'reg.inputCode'],
    [!password, 'reg.inputPwd'],
    [!checkPwd(password), 'reg.pwdError'],
    [!confirmPassword, 'reg.inputConfirmPwd'],
    [password !== confirmPassword, 'reg.pwdConfirmError'],
  ]
}

/** The service names the text of its refusal. */
function refusal(key: string) {
  const texts: Partial<Record<string, string>> = { ...$groupT('common'), ...$groupT('reg') }
  return new RequestError('refused', texts[key] ?? $t('reg.regFailed'))
}

async function createAccount({ phone, ...form }: RegistrationForm, channel: Channel, pending?: PendingLogin) {
  const account = { ...form, captcha: form.code, language: 1 as const, spread_spid: inviterId() ?? 0, authKey: pending?.key ?? null }
  const { status, msg } = await (channel === 'phone' ? phoneReg({ ...account, phone }) : registerAccount(account))
  if (status !== 200)
    throw refusal(msg)
}

/** Makes an account and signs in to it; an outside login that waits is bound on the way. */
export function useRegistration(signIn: SignIn, channel: Channel) {
  const { run } = useAction()
  /** When only the sign-in failed, the next try mustn't make the account again: the service would refuse that. */
  let created = ''
  /** Nor when the service's answer got lost. Then only a sign-in can tell whether the account is there. */
  let maybeCreated = ''

  return (form: RegistrationForm, pending?: PendingLogin, options?: WayOptions) => run(async () => {
    const credentials = { account: form[channel], password: form.password }
    const { account } = credentials
    const prove = () => pending ? byBinding(credentials, pending) : byPassword(credentials)
    let login: LoginAnswer | undefined

    async function create() {
      if (maybeCreated === account)
        login = await prove().catch(error => isRequestError(error, 'refused') ? undefined : Promise.reject(error))
      if (login)
        return
      await createAccount(form, channel, pending).catch((error) => {
        maybeCreated = mayBeDone(error) ? account : ''
        throw error
      })
    }

    if (created !== account) {
      await whileLoading(create)
      created = account
      pointReport.event('user_reg', { type: `${channel}_reg` })
      reportRegister()
      tw($t('reg.successContent'), 'none', 800, true)
      await sleep(800)
    }
    await signIn(async () => login ?? prove(), { hasRegistered: true, reportsAdClick: true, ...options })
  })
}
