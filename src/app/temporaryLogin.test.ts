/*
 * Takes a borrowed login through its three ends: still allowed, over after half an hour, or given
 * up because the token in use is another one.
 */
import { expect, it, vi } from 'vitest'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'
import { restart } from '../../tests/stores'
import { checkTemporaryLogin } from './temporaryLogin'

const minute = 60_000

it.each([
  { name: 'in time', borrowed: 'token-a', minutes: 29, told: '当前登录的非本人账号，请谨慎操作！', token: 'token-a', isKept: true },
  { name: 'over', borrowed: 'token-a', minutes: 31, told: '退出提醒', token: '', isKept: false },
  { name: 'replaced by a login of one\'s own', borrowed: 'token-b', minutes: 31, told: 'token变更', token: 'token-a', isKept: false },
])('a borrowed login that is $name', ({ borrowed, minutes, told, token, isKept }) => {
  const tell = vi.fn()
  // One mock serves both the toast and the dialog, so being called exactly once also rules out
  // that both appear.
  vi.stubGlobal('uni', { ...uni, showModal: tell, showToast: tell })
  safeSetStorageSync('LOGIN_STATUS_TOKEN', 'token-a')
  safeSetStorageSync('USER_INFO', '{"uid":7}')
  // Not 0, since a missing time ends the check early.
  safeSetStorageSync('temp_login_token', { token: borrowed, time: minute })
  restart()

  // Borrowed at minute 1 and checked at `minutes + 1`, which makes 29 or 31 minutes of use against
  // a limit of 30.
  checkTemporaryLogin((minutes + 1) * minute)
  expect(tell).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ title: told }))
  expect(useApp().token).toBe(token)
  expect(useApp().userInfo).toEqual(token ? { uid: 7 } : {})
  expect(getStorageSync('LOGIN_STATUS_TOKEN')).toBe(token)
  expect(Boolean(getStorageSync('temp_login_token'))).toBe(isKept)
})
