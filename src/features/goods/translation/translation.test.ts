/*
 * Runs the translation of a small page, a list of texts, against mocked services. The machine
 * marks its work with 译 and the AI with 智, so the shown texts tell who translated them.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { getTranslate, getTranslateAi } from '@/api/translation'
import { tw } from '@/platform/toast'
import { useTranslation } from './translation'

vi.mock('@/api/translation')
vi.mock('@/platform/toast')

const reporter = { sendEvent() {}, sendEventScroll() {}, sendDetailEvent() {} }
/**
 * The texts are the third argument of each call to the machine.
 */
const sent = () => vi.mocked(getTranslate).mock.calls.map(([, , texts]) => texts)

function pageWith(...first: string[]) {
  const texts = ref(first)
  return { texts, ...useTranslation({ goodsId: () => 'm1', from: () => 'japanese', render: translate => texts.value.map(translate), reporter }) }
}

// The reset also removes implementations, so the machine's usual answer is set anew for each test.
beforeEach(() => {
  vi.resetAllMocks()
  vi.mocked(getTranslate).mockImplementation(async (_from, _to, texts) => ({ info: 'SUCCESS', text: texts.map(text => `译${text}`) }))
})

it('asks once for each text, also when a refresh brings more, and never for sizes', async () => {
  const { texts, shown, translation } = pageWith('赤', '100×200', '默认', '赤', '')
  await translation.handleTranslate('machine')
  expect(shown.value).toEqual(['译赤', '100×200', '默认', '译赤', ''])
  await translation.handleTranslate('machine')
  expect(shown.value).toEqual(texts.value)
  // Switched on again, 赤 is already known and isn't sent a second time.
  await translation.handleTranslate('machine')
  // The watcher fills in new texts only if its previous run saw translation switched on, so it
  // must run before the texts change.
  await nextTick()

  // Until its translation arrives, 青 is shown in its source form.
  texts.value = ['赤', '青']
  expect(shown.value).toEqual(['译赤', '青'])
  await vi.waitFor(() => expect(shown.value).toEqual(['译赤', '译青']))
  expect(sent()).toEqual([['赤'], ['青']])
})

it('has the AI translate and be rated once, and leaves what comes later to the machine', async () => {
  vi.mocked(getTranslateAi).mockImplementation(async (_from, _to, _id, texts) => ({ info: 'SUCCESS', text: texts.map(text => `智${text}`) }))
  const { texts, shown, translation } = pageWith('赤')
  await translation.handleTranslate('ai')
  const { aiResult } = translation
  // Both later texts go to the machine although the AI is the translator, and `aiResult` stays the
  // same object.
  for (const text of ['青', '黒']) {
    texts.value = [...texts.value, text]
    await vi.waitFor(() => expect(shown.value.at(-1)).toBe(`译${text}`))
  }
  expect(shown.value[0]).toBe('智赤')
  expect(getTranslateAi).toHaveBeenCalledOnce()
  expect(translation.aiResult).toBe(aiResult)
})

// The last case gives one text for two: the lengths differ, so nothing is stored and 赤 isn't shown
// with the translation of 青.
it.each([
  ['no answer', () => Promise.reject(new Error('offline'))],
  ['a refusal', async () => ({ info: 'FAIL', text: [] })],
  ['too few texts', async () => ({ info: 'SUCCESS', text: ['译青'] })],
])('%s switches it off and is told', async (_, answer) => {
  vi.mocked(getTranslate).mockImplementation(answer)
  const { shown, translation } = pageWith('赤', '青')
  await translation.handleTranslate('machine')
  expect([shown.value, translation.translator, translation.isWaiting]).toEqual([['赤', '青'], undefined, false])
  expect(tw).toHaveBeenCalledOnce()
})
