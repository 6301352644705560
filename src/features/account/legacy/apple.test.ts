import { beforeEach, expect, it, vi } from 'vitest'
import { globalApi } from '@/api/login'
import { RequestError } from '@/request/error'
import { useSetting } from '@/store/setting'
import { restart } from '../../../../tests/stores'
import { byAppleOrReviewAccount } from './apple'

vi.mock('@/api/login')
vi.mock('@/platform/outsideLogin', () => ({ getAppleIdentity: async () => ({ openId: 'apple', email: '', identityToken: 'proof' }) }))

const review = { account: 'review@example.com', password: 'letmein1' }

beforeEach(() => {
  restart()
  // A refused review login sets a timer of 100 ms for its message; with fake timers it doesn't
  // fire during a test.
  vi.useFakeTimers()
  vi.mocked(globalApi).mockImplementation(async (login) => {
    if (login.globalLoginTypeEnum !== 'QUORVEL')
      return { type: 'register', token: '', uid: 0, openId: '', key: 'new' }
    if (login.password !== review.password)
      throw new RequestError('refused')
    return { type: 'login', token: 'review', uid: 1, openId: '', key: '' }
  })
  // Vitest runs a function that `beforeEach` returns after each test.
  return () => vi.useRealTimers()
})

it.each([
  [true, [review], { token: 'review' }],
  [false, [review], { key: 'new' }],
  [true, [], { key: 'new' }],
  [true, [{ ...review, password: 'outdated' }], { key: 'new' }],
])('in review: %s, with the accounts %j, a new Apple ID gets %j', async (isInReview, reviewLoginAccounts, expected) => {
  vi.stubGlobal('__LOGIN_SETTINGS__', { reviewLoginAccounts })
  useSetting().temp_ios_login_mock = isInReview
  expect(await byAppleOrReviewAccount()).toMatchObject(expected)
})
