/*
 * Checks when `askOtherApp` gives up on an answer, and which errors `isCancelled` takes for the
 * user's own choice. The stubbed `uni` keeps the hooks in two sets, so `come` and `leave` can play
 * a user who switches apps.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { askOtherApp, isCancelled } from './otherApp'

const hooks = { show: new Set<() => void>(), hide: new Set<() => void>() }
const come = () => hooks.show.forEach(hook => hook())
const leave = () => hooks.hide.forEach(hook => hook())

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('uni', {
    onAppShow: (hook: () => void) => hooks.show.add(hook),
    offAppShow: (hook: () => void) => hooks.show.delete(hook),
    onAppHide: (hook: () => void) => hooks.hide.add(hook),
    offAppHide: (hook: () => void) => hooks.hide.delete(hook),
  })
})

it('another app may answer who looked into the client for a moment, and is silent to who stays there', async () => {
  const heard: unknown[] = []
  let answer = (_: string) => {}
  void askOtherApp(new Promise<string>(done => answer = done)).then(said => heard.push(said))
  void askOtherApp(new Promise<string>(() => {})).then(said => heard.push(said))
  leave()
  come()
  await vi.advanceTimersByTimeAsync(500)
  // Leaving after 500 of the 2000 ms stops the count, so even a minute away brings no "silent".
  leave()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(heard).toEqual([])
  come()
  answer('agreed')
  await vi.advanceTimersByTimeAsync(2000)
  expect(heard).toEqual(['agreed', 'silent'])
  // Both calls must have taken their hooks off, whether answered or not.
  expect(hooks.show.size + hooks.hide.size).toBe(0)
})

// The code is the same in each row, so the words alone decide.
it.each([
  ['requestPayment:fail [payment微信:-2]User canceled', true],
  ['requestPayment:fail [payment支付宝:62001]用户中途取消支付操作', true],
  ['requestPayment:fail [payment支付宝:4000]订单支付失败', false],
])('who reads "%s" has cancelled: %s', (errMsg, expected) => {
  expect(isCancelled({ errMsg, code: -100 })).toBe(expected)
})
