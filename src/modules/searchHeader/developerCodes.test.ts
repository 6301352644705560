/*
 * Checks which typed codes open the debug page or log in to a test account. The request module is
 * mocked, and each case starts from restarted stores with two accounts and a token whose change
 * would reveal a login.
 */
import { Buffer } from 'node:buffer'
import { beforeEach, expect, it, vi } from 'vitest'
import { developerSettings } from '@/config/developer'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { watchNavigation } from '../../../tests/navigation'
import { restart } from '../../../tests/stores'
import { checkDeveloperCodes } from './developerCodes'

const { post, get } = vi.hoisted(() => ({ post: vi.fn(), get: vi.fn() }))
vi.mock('@/request', () => ({ post, get }))

const entry = (code: string, credentials: string) => ({ code, value: Buffer.from(credentials).toString('base64') })

beforeEach(() => {
  restart()
  post.mockReset().mockResolvedValue({ token: 'of the tester', uid: 7 })
  get.mockResolvedValue({ uid: 7 })
  developerSettings.accounts = [entry('@@qa@@', 'tester|secret'), entry('@@bad@@', 'a|b|c')]
  useApp().token = 'my own'
})

it.each([
  [true, '##tested##', [['redirectTo', '/public/debug']]],
  [true, '##tested## ', []],
  [true, '@@q', []],
  [false, '##tested##', []],
  [false, '@@qa@@', []],
])('a release with its switch at %s answers "%s" with %j', (isDevtools, typed, opened) => {
  const calls = watchNavigation()
  useSetting().setData({ isDevtools })
  checkDeveloperCodes(typed)
  expect(calls).toEqual(opened)
  expect(useApp().token).toBe('my own')
})

it('logs in to a test account, unless its entry is broken', async () => {
  watchNavigation()
  useSetting().setData({ isDevtools: true })
  // "a|b|c" splits into three parts, so the login throws before it sends anything, and
  // checkDeveloperCodes swallows the error.
  checkDeveloperCodes('@@bad@@')
  checkDeveloperCodes('@@qa@@')
  // checkDeveloperCodes doesn't return the promise of the login, so its outcome has to be polled
  // for.
  await vi.waitFor(() => expect(useApp()).toMatchObject({ token: 'of the tester', userInfo: { uid: 7 } }))
  expect(post.mock.calls.map(([, login]) => login)).toEqual([{ globalLoginTypeEnum: 'QUORVEL', account: 'tester', password: 'secret', spread_spid: '' }])
})
