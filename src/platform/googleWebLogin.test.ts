/*
 * Checks the Google sign-in of web pages with a faked network, page address and build settings.
 * `start` plays the user who leaves for Google, and reads the state out of the address he is sent
 * to.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { finishGoogleWebLogin, hasGoogleWebLogin, startGoogleWebLogin } from './googleWebLogin'

const assign = vi.fn()
const request = vi.fn()

beforeEach(() => {
  // Only a request with the granted token gets the user, so the identity arrives only if the first
  // answer is passed on.
  request.mockReset().mockImplementation(async ({ header }) => ({
    statusCode: 200,
    data: header?.Authorization === 'Bearer granted' ? { id: '7', email: 'lan@example.com' } : { access_token: 'granted' },
  }))
  vi.stubGlobal('__LOGIN_SETTINGS__', { googleClientId: 'id', googleClientSecret: 'secret' })
  vi.stubGlobal('location', { origin: 'https://m.example', assign })
  vi.stubGlobal('uni', { ...uni, request, getSystemInfoSync: () => ({ deviceType: 'phone' }) })
})

function start() {
  startGoogleWebLogin()
  return new URL(assign.mock.lastCall![0]).searchParams.get('state')!
}

it('is off in a build without its settings', () => {
  expect(hasGoogleWebLogin()).toBe(true)
  vi.stubGlobal('__LOGIN_SETTINGS__', { googleClientId: 'id', googleClientSecret: '' })
  expect(hasGoogleWebLogin()).toBe(false)
})

it('takes only the return of the sign-in that began here, and that once', async () => {
  await expect(finishGoogleWebLogin('code', '')).rejects.toThrow()
  const earlier = start()
  start()
  // The second start has replaced the stored state. This failed attempt uses that one up too,
  // hence the new start below.
  await expect(finishGoogleWebLogin('code', earlier)).rejects.toThrow()
  expect(request).not.toHaveBeenCalled()

  const state = start()
  expect(await finishGoogleWebLogin('code', state)).toMatchObject({ openId: '7', email: 'lan@example.com' })
  await expect(finishGoogleWebLogin('code', state)).rejects.toThrow()
})
