/*
 * Checks that a history list requested before a logout is dropped when it arrives afterwards.
 */
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { getKeywordHistory } from '@/api/searchWords'
import { getStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'
import { restart } from '../../../tests/stores'
import { useSearchHistory } from './history'

vi.mock('@/api/searchWords')
const page = vi.hoisted(() => ({ show: () => Promise.resolve() }))
// Catches the callback that useSearchHistory registers, so that the test can show the page by
// hand.
vi.mock('@dcloudio/uni-app', () => ({ onShow: (show: typeof page.show) => page.show = show }))

it('what a user searched for is gone after a logout, also when the service tells it later', async () => {
  restart()
  const app = useApp()
  app.UPDATE_LOGIN('a')
  let answer = (_: { id: number, keyword: string }[]) => {}
  vi.mocked(getKeywordHistory).mockReturnValue(new Promise(resolve => answer = resolve))
  effectScope().run(useSearchHistory)
  // The load notes token "a" here, before the logout; the answer then finds another token and is
  // not stored.
  const shown = page.show()
  app.LOGOUT()
  answer([{ id: 1, keyword: '手办' }])
  await shown
  expect(getStorageSync('searchHistoryList')).toBe('')
})
