/*
 * Checks that a load is retried after a login only when it had failed for want of one; a failure
 * from being offline and a load still under way are left alone.
 */
import { expect, it, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { RequestError } from '@/request/error'
import { useApp } from '@/store/app'
import { restart } from '../../../tests/stores'
import { retryAfterLogin } from './load'

it.each([
  ['failed', 'login', 1],
  ['failed', 'offline', 0],
  ['loading', 'login', 0],
] as const)('what is %s for want of "%s" is asked for %d times after a login', async (state, kind, times) => {
  restart()
  // The watcher needs a change of isLogin, so each case starts logged out.
  useApp().LOGOUT()
  const retry = vi.fn()
  const stop = retryAfterLogin(() => reactive({ state, error: new RequestError(kind) }), retry)
  useApp().UPDATE_LOGIN('token')
  await nextTick()
  expect(retry).toHaveBeenCalledTimes(times)
  stop()
})
