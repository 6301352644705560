/*
 * Runs the real `pushNotice` against a mocked push platform: when it asks for the right to show
 * notices, when it tells the service of the phone, and what a tapped notice opens. Each case goes
 * through `start`, since `init` registers the phone and the listener.
 */
import type { NoticeEvent } from '@/platform/push'
import { beforeEach, expect, it, vi } from 'vitest'
import { pushDevice } from '@/api/notices'
import { push } from '@/platform/push'
import { useApp } from '@/store/app'
import { useNotice } from '@/store/notice'
import { watchNavigation } from '../../../tests/navigation'
import { restart } from '../../../tests/stores'
import { pushDeviceID, pushNotice } from './pushNotice'

vi.mock('@/api/notices')
// The mocked waits return nothing, so `init` goes straight past the privacy terms and the network.
vi.mock('@/platform/waits')
vi.mock('@/platform/systemInfo', () => ({ isIos: () => false }))
vi.mock('@/platform/push', () => ({
  push: {
    isThere: true,
    start: vi.fn(),
    switchSmartPushOff: vi.fn(),
    setBadge: vi.fn(),
    onNotice: vi.fn(),
    askOnAndroid: vi.fn(),
    isAllowed: vi.fn(async () => false),
    registrationId: async () => 'phone-1',
  },
}))

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  // `pushDeviceID` chains `catch` to this call, so a bare mock that returns undefined would throw.
  vi.mocked(pushDevice).mockResolvedValue(undefined)
  restart()
  return () => vi.useRealTimers()
})

async function start() {
  const started = pushNotice.init()
  // Just enough for the second that `init` sleeps off iOS and the 5 seconds until it registers the
  // phone.
  await vi.advanceTimersByTimeAsync(6000)
  await started
}

it('asks for the right to show notices at most every 48 hours, and never at the first start', async () => {
  await start()
  expect(push.isAllowed).not.toHaveBeenCalled()
  await start()
  expect(useNotice().$state).toMatchObject({ status: false, isShowAuthDialog: true })
  // Only seconds after the last check, so the count stays at one.
  await start()
  expect(push.isAllowed).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(48 * 3600_000)
  await start()
  expect(push.isAllowed).toHaveBeenCalledTimes(2)
})

it('tells the service of the phone once somebody is logged in', async () => {
  await start()
  // The id is stored by now, but without a `uid` nothing is sent.
  expect(pushDevice).not.toHaveBeenCalled()
  useApp().SETUID(7)
  await pushDeviceID()
  expect(pushDevice).toHaveBeenCalledWith('phone-1', 'android_cn')
})

it('opens what a tapped notice tells of, and clears the icon', async () => {
  const calls = watchNavigation()
  await start()
  const tell = (event: NoticeEvent) => vi.mocked(push.onNotice).mock.lastCall![0](event)
  // `init` itself sets the badge to 0, which would count otherwise.
  vi.mocked(push.setBadge).mockClear()
  const extras = { data: '{"type":"goArtPage","id":12}' }
  tell({ notificationEventType: 'notificationArrived', extras })
  expect(push.setBadge).not.toHaveBeenCalled()
  // Without extras there is nothing to open, yet the badge is cleared; hence two calls of
  // `setBadge` but one navigation.
  tell({ notificationEventType: 'notificationOpened' })
  tell({ notificationEventType: 'notificationOpened', extras })
  expect(calls).toEqual([['navigateTo', '/subPackages/pagesOther/news_details/index?id=12']])
  expect(push.setBadge).toHaveBeenCalledTimes(2)
})
