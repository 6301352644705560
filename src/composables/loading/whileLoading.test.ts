/*
 * Runs `whileLoading` with promises that the test settles by hand, and follows the layer through a
 * flag that the stubbed `uni` sets. The hooks collected in `leave` stand for leaving a page. The
 * running works live in the module and outlast a test, so a test has to settle what it starts.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { whileLoading } from './whileLoading'

const leave: (() => void)[] = []
vi.mock('@dcloudio/uni-app', () => ({ onHide: (hook: () => void) => leave.push(hook), onUnload: () => {} }))

let isShown = false
beforeEach(() => {
  isShown = false
  // Every call returns a new page object, so each work registers a hook of its own and
  // `leave.at(-1)` is the latest.
  vi.stubGlobal('getCurrentPages', () => [{ $vm: { $: {} } }])
  Object.assign(uni, { showLoading: () => isShown = true, hideLoading: () => isShown = false })
})

function work() {
  let done = () => {}
  let fail = (_: Error) => {}
  const promise = new Promise<void>((resolve, reject) => [done, fail] = [resolve, reject])
  const loading = whileLoading(() => promise)
  return { loading, done, fail }
}

it('the layer ends with a work that fails, and the failure reaches who asked', async () => {
  const { loading, fail } = work()
  expect(isShown).toBe(true)
  fail(new Error('no network'))
  await expect(loading).rejects.toThrow('no network')
  expect(isShown).toBe(false)
})

it('the layer waits for the last of several works', async () => {
  const [first, second] = [work(), work()]
  first.done()
  await first.loading
  expect(isShown).toBe(true)
  second.done()
  await second.loading
  expect(isShown).toBe(false)
})

it('the layer ends when its page is left, and what still runs there leaves the next page\'s layer alone', async () => {
  const old = work()
  leave.at(-1)!()
  expect(isShown).toBe(false)
  const next = work()
  // Leaving has already taken this work out of the set, so its end finds nothing to remove and
  // hides nothing.
  old.done()
  await old.loading
  expect(isShown).toBe(true)
  next.done()
  await next.loading
})
