/*
 * Tests the two ways in which looking at a product counts: for growth value, in the VIP task
 * store, and for an activity, in the browse task store. The first runs on a timer between a start
 * and a completion call, the second begins where the look is already long enough. Both must count
 * a product once and take it back when the service fails. Fake timers stand in for the waiting.
 */
import type { UserInfo } from '@/domain/account/user'
import type { LevelTask } from '@/domain/membership/membership'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { browseTaskCompleted, browseTaskStarts } from '@/api/membership'
import { restart } from '../../tests/stores'
import { useApp } from './app'
import { useBrowseTask } from './browseTask'
import { useVipTasks } from './vipTasks'

vi.mock('@/api/membership')

/**
 * The reset also drops rejections that an earlier test has left behind, such as the lasting one of
 * the last test.
 */
const answer = (call: typeof browseTaskStarts) => vi.mocked(call).mockReset().mockResolvedValue(undefined)

beforeEach(() => {
  vi.useFakeTimers()
  restart()
  answer(browseTaskStarts)
  answer(browseTaskCompleted)
  useApp().userInfo = { isVipV2: true } as UserInfo
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return () => vi.useRealTimers()
})

describe('a look for growth value', () => {
  const look = (key: string) => useVipTasks().changeTask({ type: 'VIEW_PRODUCT', status: true, key })
  const leave = () => useVipTasks().changeTask({ type: 'VIEW_PRODUCT', status: false })

  // Product 1 is already viewed, given as a number, though the store lists ids as strings.
  beforeEach(() => useVipTasks().setTaskSwitch({ levelTaskType: 'VIEW_PRODUCT', viewList: [1], completeNum: 1 } as LevelTask))

  it('counts after six seconds, once for each product and only today', async () => {
    await look('m1')
    expect(useVipTasks().visible).toBe(true)
    await vi.advanceTimersByTimeAsync(6000)
    // Neither look starts anything: 'm1' has just been counted, and '1' came with the task. So the
    // count goes from 1 to 2 and no further.
    await look('m1')
    await look('1')
    expect(useVipTasks()).toMatchObject({ visible: false, VIEW_PRODUCT: { value: ['1', 'm1'], completeNum: 2 } })
    vi.setSystemTime(Date.now() + 24 * 3_600_000)
    // A day later the task is out of date, so the start call stays at the one made for 'm1'.
    await look('m2')
    expect(browseTaskStarts).toHaveBeenCalledTimes(1)
  })

  it('doesn\'t count when it ends before the service has answered', async () => {
    // Not awaited, so that leave runs while the start call is still open; its answer must not set
    // the timer going.
    const looking = look('m1')
    await leave()
    await looking
    await vi.advanceTimersByTimeAsync(6000)
    expect(useVipTasks().visible).toBe(false)
    expect(browseTaskCompleted).not.toHaveBeenCalled()
  })

  it('can be tried again when the service fails', async () => {
    vi.mocked(browseTaskStarts).mockRejectedValueOnce('系统异常')
    await look('m1')
    expect(useVipTasks().visible).toBe(false)
    vi.mocked(browseTaskCompleted).mockRejectedValueOnce('系统异常')
    // The same product again: a failed start doesn't block it, and a failed completion leaves only
    // '1' in the list.
    await look('m1')
    await vi.advanceTimersByTimeAsync(6000)
    expect(useVipTasks().VIEW_PRODUCT.value).toEqual(['1'])
  })
})

describe('a look for an activity', () => {
  const finish = (key: string) => useBrowseTask().completeBrowse({ key, type: 'VIEW_PRODUCT' })

  beforeEach(() => useBrowseTask().setTask({ userTaskId: 5, previewProductNum: 2, originSite: 'rakuma' }))

  it('counts at once and once, on its site, until there are enough', async () => {
    expect(useBrowseTask().canBrowse('a', 'mercari')).toBe(false)
    expect(useBrowseTask().canBrowse('a', 'RAKUMA')).toBe(true)
    // completeBrowse adds the id before it waits for the service, so the second 'a' is refused
    // even though the first is unanswered. With 'a' and 'b' the two wanted products are reached,
    // and 'c' is one too many.
    expect(await Promise.all([finish('a'), finish('a'), finish('b')])).toEqual([true, false, true])
    expect(useBrowseTask().canBrowse('c', 'RAKUMA')).toBe(false)
  })

  it('no longer counts when the service fails, unless a new task has begun', async () => {
    vi.mocked(browseTaskCompleted).mockRejectedValue('系统异常')
    expect(await finish('a')).toBe(false)
    expect(useBrowseTask().browsed).toEqual([])
    const failing = finish('a')
    // setTask puts a new info object in place, and the failing call compares objects before it
    // takes its id back. Without that, it would remove the 'a' that the new task brought along.
    useBrowseTask().setTask({ userTaskId: 6, previewProductNum: 2, viewedProductIds: ['a'] })
    await failing
    expect(useBrowseTask().browsed).toEqual(['a'])
  })
})
