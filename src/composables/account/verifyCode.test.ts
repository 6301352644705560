/*
 * Checks the countdown and the sending of `useVerifyCode` on fake time, with the toasts collected
 * in place of being shown.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { RequestError } from '@/request/error'
import { useVerifyCode } from './verifyCode'

/**
 * The composable clears its timer through `onScopeDispose`, which needs an active scope; outside a
 * component this one provides it.
 */
const scope = effectScope()
const begin = () => scope.run(useVerifyCode)!
const toasts: string[] = []

beforeEach(() => {
  vi.useFakeTimers()
  toasts.length = 0
  Object.assign(uni, { showLoading() {}, hideLoading() {}, showToast: ({ title }: { title: string }) => toasts.push(title) })
})
afterEach(() => {
  vi.useRealTimers()
})

it('the countdown goes by the clock, also when the phone slept meanwhile', () => {
  const { smsCountdown, text, sendCode, resetCode } = begin()
  sendCode(90)
  // Ignored, since the first countdown is still running.
  sendCode(30)
  expect(text.value).toBe('90s')
  // Moves the clock without firing timers, as sleep does. The next tick comes at 41 s, and 90 - 41
  // leaves 49.
  vi.setSystemTime(Date.now() + 40_000)
  vi.advanceTimersByTime(1000)
  expect(smsCountdown.value).toBe(49)
  vi.setSystemTime(Date.now() + 100_000)
  vi.advanceTimersByTime(1000)
  expect(text.value).toBe('获取验证码')
  sendCode()
  resetCode()
  expect([smsCountdown.value, vi.getTimerCount()]).toEqual([0, 0])
})

it('two taps send one code, and a failure allows the next at once', async () => {
  const { smsCountdown, requestCode } = begin()
  const send = vi.fn().mockRejectedValueOnce(new RequestError('refused', '号码有误')).mockResolvedValue({ expireTime: 120, limitMsg: '今天还可获取1次' })
  // The second call returns early while the first is still sending, so `send` runs once; its
  // rejection starts no countdown.
  await Promise.all([requestCode(send, '已发送'), requestCode(send, '已发送')])
  expect([send.mock.calls.length, smsCountdown.value]).toEqual([1, 0])
  await requestCode(send, '已发送')
  await requestCode(send, '已发送')
  expect([send.mock.calls.length, smsCountdown.value]).toEqual([2, 120])
  expect(toasts).toEqual(['号码有误', '今天还可获取1次'])
})
