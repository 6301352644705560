/*
 * Lets a simulated service answer after 12 seconds and checks what useTranslation shows and says
 * with no limit, with a limit of 10 seconds, and on a page already left.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { getTranslate } from '@/api/translation'
import { tw } from '@/platform/toast'
import { useTranslation } from './translation'

vi.mock('@/api/translation')
vi.mock('@/platform/toast')
vi.mock('@/composables/loading/whileLoading', () => ({ whileLoading: (work: () => unknown) => work() }))

const answerTime = 12_000

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(getTranslate).mockImplementation((_from, _to, texts) =>
    new Promise(resolve => setTimeout(resolve, answerTime, { info: 'SUCCESS', text: texts.map(text => `译${text}`) })))
  // Vitest runs the returned function after each test, so the fake clock doesn't leak into the
  // next.
  return () => {
    vi.useRealTimers()
    vi.resetAllMocks()
  }
})

it.each([
  ['without a limit shows', undefined, false, '译赤', []],
  ['beyond the limit gives up, and says so', 10_000, false, '赤', ['翻译请求超时']],
  ['on a page that was left is over without a word', 10_000, true, '赤', []],
])('a slow translation %s', async (_, timeout, isLeft, shown, told) => {
  // The scope plays the page: stopping it disposes of the composable as leaving would.
  const scope = effectScope()
  const translation = scope.run(() => useTranslation('mercari', () => ['赤'], timeout))!
  translation.toggle()
  if (isLeft)
    scope.stop()
  // Goes past the limit up to the late answer, which must no longer change the text.
  await vi.advanceTimersByTimeAsync(answerTime)
  expect(translation.shown('赤')).toBe(shown)
  expect(vi.mocked(tw).mock.calls.flat().filter(Boolean)).toEqual(told)
})
