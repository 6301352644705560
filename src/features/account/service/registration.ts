import type { Check } from './attempt'
import type { PendingLogin } from './proofs'
import type { SignIn, WayOptions } from './signIn'
import { phoneReg, registerAccount } from '@/api/login'
import { inviterId } from '@/composables/account/inviter'
import { whileLoading } from '@/composables/loading/whileLoading'
import { getAppPlatform } from '@/config/configs'
import { checkEmailAll, checkPhone, checkPwd } from '@/domain/account/inputChecks'
import { $groupT, $t } from '@/locale'
import { tw } from '@/platform/toast'
import { RequestError } from '@/request/error'
import { reportRegister } from '@/tracking/advertising/conversions'
import { pointReport } from '@/tracking/pointReport'
import { sleep } from '@/utils/sleep'
import { useAttempt } from './attempt'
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

/** Of the registration forms that the login pages hold. */
export function registrationChecks({ phone, email, code, password, confirmPassword }: RegistrationForm, channel: Channel): Check[] {
  const emailChecks: Check[] = [[!email, 'reg.inputEmail'], [!checkEmailAll(email), 'forgot_password.inputEmailError']]
  return [
    ...channel === 'phone' ? phoneChecks(phone) : emailChecks,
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
  pointReport.event('user_reg', { type: `${channel}_reg` })
  reportRegister()
}

/** Makes an account and signs in to it; an outside login that waits is bound on the way. */
export function useRegistration(signIn: SignIn, channel: Channel) {
  const { attempt } = useAttempt()
  /** When only the sign-in failed, the next try mustn't make the account again: the service would refuse that. */
  let created = ''

  return (form: RegistrationForm, pending?: PendingLogin, options?: WayOptions) => attempt(async () => {
    const credentials = { account: form[channel], password: form.password }
    if (created !== credentials.account) {
      await whileLoading(() => createAccount(form, channel, pending))
      created = credentials.account
      tw($t('reg.successContent'), 'none', 800, true)
      await sleep(800)
    }
    await signIn(() => pending ? byBinding(credentials, pending) : byPassword(credentials), { hasRegistered: true, reportsAdClick: true, ...options })
  })
}
