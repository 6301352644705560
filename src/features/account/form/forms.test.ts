import type { Values } from './forms'
import { expect, it } from 'vitest'
import { faultOf, formOf, valuesOf } from './forms'

const user = { nickname: '小岚', phone: '13800138000', email: 'lan@example.com' }
const code = '246810'

it.each<[type: number, step: number, typed: Partial<Values>, fault: string]>([
  [1, 0, {}, ''],
  [1, 0, { nickname: '  ' }, '请输入昵称'],
  [2, 0, { account: '+81 90', code }, ''],
  [2, 0, { code: '24681x' }, '请输入正确的验证码'],
  [3, 1, { password: 'short', confirmPassword: 'short' }, '密码长度为6-16位'],
  [3, 1, { password: 'secret1', confirmPassword: 'secret2' }, '两次输入的密码不一致！'],
  [4, 1, { account: '13900139000', code }, '邮箱格式错误'],
  [6, 0, { account: '12900139000', code }, '请输入正确的手机号码'],
  [7, 1, { account: 'lan@example.com', code }, '手机号格式错误'],
  [7, 1, { code }, '请输入新手机号'],
  [8, 0, { oldPassword: 'old', password: 'secret1', confirmPassword: 'secret1' }, ''],
  [9, 0, { account: '139', code: '1', email: 'none' }, '手机号格式错误'],
  [9, 0, { account: '13900139000', code, email: 'none' }, '邮箱格式错误'],
  [10, 0, { account: 'lan', password: 'old' }, ''],
  [11, 0, { account: '13900139000', code }, '邮箱格式错误'],
])('form %i, step %i, with %j says "%s"', (type, index, typed, fault) => {
  const step = formOf(type, user)!.steps[index]
  expect(faultOf(step.fields, valuesOf(step, typed))).toBe(fault)
})

it.each([
  [4, 'email', user.email, 'email'],
  [4, 'phone', user.phone, 'email'],
  [7, 'phone', user.phone, 'phone'],
  [7, 'email', user.email, 'phone'],
] as const)('form %i proves the owner by %s only at %s, and goes on by %s', (type, channel, bound, next) => {
  const [first, second] = formOf(type, user, channel)!.steps
  expect(valuesOf(first, { account: 'somebody else' }).account).toBe(bound)
  expect([first.channel, second.channel]).toEqual([channel, next])
})

it('what isn\'t bound is neither offered as a channel nor filled in', () => {
  const bare = { phone: '', email: 'false' }
  expect([4, 7].map(type => formOf(type, user)!.canChangeChannel)).toEqual([true, true])
  expect([4, 7].map(type => formOf(type, bare)!.canChangeChannel)).toEqual([false, false])
  expect(valuesOf(formOf(9, bare)!.steps[0], {}).email).toBe('')
})
