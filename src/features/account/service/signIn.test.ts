/*
 * Logs in as user 7, logs out and logs in again, then counts the emitted events: none for uid 7,
 * two for uid 8.
 */
import { expect, it, vi } from 'vitest'
import { useApp } from '@/store/app'
import { restart } from '../../../../tests/stores'
import { keepLogin } from './signIn'

vi.mock('@/api/quickBuy')

it.each([
  ['the same user', 7, false],
  ['another one', 8, true],
])('after a login has run out, the login of %s finds no records of the calls before: %s', (_, uid, isForgotten) => {
  const emit = uni.$emit = vi.fn()
  restart()
  keepLogin({ token: 'first', uid: 7 })
  useApp().LOGOUT()
  keepLogin({ token: 'second', uid })
  expect(emit).toHaveBeenCalledTimes(isForgotten ? 2 : 0)
})
