/*
 * Builds the ordered checks for both registration forms. Whoever evaluates them reports the first
 * that fails, so the order decides which message the user gets.
 */
import type { Check } from '../service/checks'
import type { Channel, RegistrationForm } from '../service/registration'
import { checkEmail, checkPwd } from '@/domain/account/inputChecks'

export const emailChecks = (email: string): Check[] => [[!email, 'reg.inputEmail'], [!checkEmail(email), 'reg.emailError']]

/** The two forms of the registration page, each in the order in which it finds fault. */
export function checksOf({ phone, email, code, password, confirmPassword }: RegistrationForm, channel: Channel): Check[] {
  // Emptiness comes first because an empty password also has a length below 6 and would read as a
  // length error.
  const passwordChecks: Check[] = [
    [!password, 'reg.inputPwd'],
    [password.length < 6 || password.length > 16, 'reg.pwdError'],
    [!checkPwd(password), 'reg.pwdRule'],
  ]
  const sameTwice: Check = [confirmPassword !== password, 'reg.pwdConfirmError']
  // The phone form has no check for an empty confirmation; beside a filled password it fails as a
  // mismatch.
  return channel === 'phone'
    ? [[phone.length !== 11, 'reg.inputPhoneError'], ...passwordChecks, [!email, 'reg.inputEmail'], sameTwice, [!code, 'reg.smsCodeEmpty']]
    : [...emailChecks(email), ...passwordChecks, [!confirmPassword, 'reg.inputConfirmPwd'], sameTwice, [!code, 'reg.inputCode']]
}
