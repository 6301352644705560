import { expect, it } from 'vitest'
import { checkEmail, checkEmailAll, checkPhone, checkPwd } from './inputChecks'

it.each([
  [checkPhone, '13800138000', true],
  [checkPhone, '12800138000', false],
  [checkPhone, '138001380001', false],
  [checkEmail, 'xiao.lan+jp@mail.example.com', true],
  [checkEmail, 'xiaolan@example', false],
  [checkEmailAll, 'xiao_lan.jp@mail.example.com', true],
  [checkEmailAll, 'xiao..lan@example.com', false],
  // An answer in time shows that the check doesn't try every way to divide the name.
  [checkEmailAll, `${'a'.repeat(50_000)}!`, false],
  [checkPwd, 'ab_12!X', true],
  [checkPwd, 'ab 12!X', false],
  [checkPwd, 'ab`12!X', false],
  [checkPwd, 'a'.repeat(17), false],
])('%o', (check, text, isRight) => expect(check(text)).toBe(isRight))
