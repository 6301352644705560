/*
 * Feeds single texts to the checks of phone, e-mail and password, each row with the answer it
 * should get.
 */
import { expect, it } from 'vitest'
import { checkEmail, checkPhone, checkPwd } from './inputChecks'

// Both refused passwords of seven characters have a fitting length, so only the blank or the
// backquote can fail them; the one of 17 is a character too long.
it.each([
  [checkPhone, '13800138000', true],
  [checkPhone, '12800138000', false],
  [checkPhone, '138001380001', false],
  [checkEmail, 'xiao.lan+jp@mail.example.com', true],
  [checkEmail, 'xiao-lan@my-company.info', true],
  [checkEmail, 'xiaolan@example', false],
  [checkPwd, 'ab_12!X', true],
  [checkPwd, 'ab 12!X', false],
  [checkPwd, 'ab`12!X', false],
  [checkPwd, 'a'.repeat(17), false],
])('%o', (check, text, isRight) => expect(check(text)).toBe(isRight))
