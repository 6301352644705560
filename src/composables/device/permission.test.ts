import { beforeEach, expect, it, vi } from 'vitest'
import { Notify } from '@/platform/notify'
import { askForPermission, getAndroidPermissionInfo, getPermissionAuthStatus } from '@/platform/permission'
import { getSysInfo } from '@/platform/systemInfo'
import { requestCustomPermission } from './permission'

vi.mock('@/platform/notify', () => ({ Notify: Object.assign(vi.fn(), { hide: vi.fn() }) }))
vi.mock('@/platform/systemInfo')
vi.mock('@/platform/permission', async original => ({
  ...await original<typeof import('@/platform/permission')>(),
  getPermissionAuthStatus: vi.fn(),
  askForPermission: vi.fn(),
}))

const showModal = vi.fn()

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('uni', { ...uni, showModal: showModal.mockResolvedValue({ confirm: false }) })
  vi.mocked(getPermissionAuthStatus).mockResolvedValue('undetermined')
  return () => {
    vi.useRealTimers()
    vi.resetAllMocks()
  }
})

it.each([
  ['camera', '14', 'CAMERA'],
  ['album', '12', 'READ_EXTERNAL_STORAGE'],
  ['photo', '13.1', 'READ_MEDIA_IMAGES'],
  ['album', '', 'READ_MEDIA_IMAGES'],
])('the %s on Android %s', (kind, osVersion, permission) => {
  vi.mocked(getSysInfo).mockReturnValue({ osVersion, system: 'Android 14' } as ReturnType<typeof getSysInfo>)
  expect(getAndroidPermissionInfo(kind).permissionId).toBe(`android.permission.${permission}`)
})

it.each([
  ['at once', 200, 0],
  ['after a while', 400, 1],
])('an answer that comes %s', async (_, delay, explanations) => {
  vi.mocked(askForPermission).mockImplementation(() => new Promise(done => setTimeout(done, delay, 1)))
  const answer = requestCustomPermission('camera')
  await vi.advanceTimersByTimeAsync(1000)
  expect(await answer).toBe(true)
  expect(Notify).toHaveBeenCalledTimes(explanations)
  expect(Notify.hide).toHaveBeenCalled()
})

it('two refusals at the same moment lead to one notice', async () => {
  vi.mocked(askForPermission).mockResolvedValue(-1)
  expect(await Promise.all([requestCustomPermission('album'), requestCustomPermission('camera')])).toEqual([false, false])
  expect(showModal).toHaveBeenCalledTimes(1)
})
