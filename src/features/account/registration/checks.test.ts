/*
 * Compares the two sets of registration checks on the same input, as their messages and their
 * order differ. Each row spoils a form that passes both and names the first fault of each,
 * undefined where there is none.
 */
import type { Channel, RegistrationForm } from '../service/registration'
import { expect, it } from 'vitest'
import { registrationChecks } from '../service/registration'
import { checksOf } from './checks'

const right = { phone: '13900139000', email: 'new@example.com', code: '246810', password: 'secret1', confirmPassword: 'secret1' }

// With code and password both empty, its own page asks for the password first and the login pages
// for the code. An empty e-mail in a registration by phone is a fault on its own page only.
it.each<[Channel, Partial<RegistrationForm>, onItsPage?: string, onLoginPages?: string]>([
  ['phone', { email: 'anything' }, undefined, undefined],
  ['phone', { phone: '12900139000' }, undefined, 'reg.inputPhoneError'],
  ['phone', { code: '', password: '' }, 'reg.inputPwd', 'reg.inputCode'],
  ['phone', { password: '五个汉字不行' }, 'reg.pwdRule', 'reg.pwdError'],
  ['phone', { email: '' }, 'reg.inputEmail', undefined],
  ['email', { phone: '' }, undefined, undefined],
  ['email', { email: 'new@example', code: '' }, 'reg.emailError', 'forgot_password.inputEmailError'],
  ['email', { password: 'short' }, 'reg.pwdError', 'reg.pwdError'],
  ['email', { confirmPassword: 'secret2' }, 'reg.pwdConfirmError', 'reg.pwdConfirmError'],
])('a registration by %s with %j is told %s on its own page and %s on the login pages', (channel, change, ...expected) => {
  const faults = [checksOf, registrationChecks].map(checks => checks({ ...right, ...change }, channel).find(([isWrong]) => isWrong)?.[1])
  expect(faults).toEqual(expected)
})
