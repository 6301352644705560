/*
 * Logs two users in twice each, restarting before every login, and compares running totals of
 * `$emit` calls, so equal neighbours mean silence.
 */
import { expect, it, vi } from 'vitest'
import { useApp } from '@/store/app'
import { restart } from '../../../tests/stores'

it('whoever logs in after another user finds no records of him, also after a restart', () => {
  const emit = vi.spyOn(uni, '$emit')
  function logIn(uid: number) {
    restart()
    useApp().SETUID(uid)
    useApp().LOGOUT()
    return emit.mock.calls.length
  }
  expect([logIn(7), logIn(7), logIn(8), logIn(8)]).toEqual([0, 0, 2, 2])
})
