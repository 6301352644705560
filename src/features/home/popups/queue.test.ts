/*
 * Runs the queue against made-up levels and members under fake timers, and checks the parsing,
 * sorting and report names that surround it. Each queue test starts a run, lets time pass with
 * `settle`, reports closings as a pop-up's owner would, and compares the keys that were opened.
 */
import type { Member } from './queue'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { getPopupInfo, levelsOf } from './order'
import { createPopupQueue } from './queue'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())
/**
 * Also runs the promises between timers; 1000 ms outlasts the queue's 300 ms pause after a
 * closing.
 */
const settle = () => vi.advanceTimersByTimeAsync(1000)

function setUp(levels: string[][], members: Record<string, Partial<Member>>) {
  const page = { isInFront: true }
  const opened: string[] = []
  const queue = createPopupQueue({
    loadLevels: async () => levels.map((keys, levelId) => keys.map(uniqueKey => ({ uniqueKey, levelId }))),
    // A key without a member gives undefined, which the queue takes as no; members listed here say
    // yes unless they override it.
    memberOf: key => members[key] && { checkCondition: () => true, open: () => true, ...members[key] },
    isInFront: () => page.isInFront,
    onOpened: key => opened.push(key),
  })
  return { queue, opened, page }
}

it('reads the order from the fields that name pop-ups, and skips what is off or broken', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const entry = (uniqueKey: string, levelId: number | string, sort: number | string, status: unknown = 1) => JSON.stringify({ uniqueKey, levelId, sort, status })
  // Levels compare as numbers: '10' comes after 2, and 2 and '2' form one level. Within it, `sort`
  // decides across both records.
  const levels = levelsOf([
    { popupA: entry('last', '10', 1), popupB: entry('second', 2, '2'), other: entry('ignored', 1, 1), popupC: '{"uniqueKey":' },
    { popupD: entry('off', 1, 1, 0), popupE: entry('third', '2', 2), popupF: entry('first', 2, 1) },
  ])
  expect(levels.map(level => level.map(({ uniqueKey }) => uniqueKey))).toEqual([['first', 'second', 'third'], ['last']])
})

it.each([
  ['customPopUpWindow', { id: 1 }, ['自定义弹窗', '7', 'summer']],
  ['birthdayPopupRef', {}, ['生日弹窗', 'birthdayPopupRef', '生日弹窗']],
  ['other', { id: 3, title: '标题' }, ['弹窗', '3', '标题']],
])('names %s for the reports', (key, entry, names) => {
  expect(Object.values(getPopupInfo(key, entry, { id: 7, tokenStr: 'summer' }))).toEqual(names)
})

// A pop-up that passes its check but fails to open still uses up its level, so the `spare` after
// `broken` isn't tried.
it('shows of each level the first that has a reason, and passes those that fail', async () => {
  const { queue, opened } = setUp([['unknown', 'idle', 'a', 'spare'], ['failing'], ['broken', 'spare'], ['b']], {
    idle: { checkCondition: () => false },
    failing: { checkCondition: () => Promise.reject(new Error('offline')) },
    broken: { open: () => false },
    a: {},
    b: {},
    spare: {},
  })
  queue.start()
  await settle()
  // Neither call changes anything while `a` is showing: `b` isn't the current one, and a run that
  // shows something isn't replaced.
  queue.closed('b')
  queue.start()
  await settle()
  expect(opened).toEqual(['a'])
  queue.closed('a')
  queue.closed('a')
  await settle()
  expect(opened).toEqual(['a', 'b'])
})

// `answers` collects one open question per call: two from the runs, the third from the offer. The
// first is dropped because a newer run has begun, the others because the page is no longer in
// front when they come.
it('drops an answer that comes after a newer run has begun, or after the page was left', async () => {
  const answers: ((isDue: boolean) => void)[] = []
  const { queue, opened, page } = setUp([['slow']], { slow: { checkCondition: () => new Promise(answer => answers.push(answer)) } })
  queue.start()
  await settle()
  queue.start()
  await settle()
  answers[0](true)
  await settle()
  queue.offer('slow')
  await settle()
  page.isInFront = false
  answers[1](true)
  answers[2](true)
  await settle()
  expect(opened).toEqual([])
})

// The run and the offer both want `privacy`, but only one can open it. The other waits for it to
// close and asks afresh, gets no, and so the run moves on to `a`; `upgrade` has to wait until `a`
// has closed.
it('lets a pop-up from outside the order take turns with the others, and asks again after the wait', async () => {
  let isDue = true
  const { queue, opened } = setUp([['privacy'], ['a']], { privacy: { checkCondition: () => isDue }, a: {}, upgrade: {} })
  queue.start()
  queue.offer('privacy')
  await settle()
  isDue = false
  queue.closed('privacy')
  await settle()
  queue.offer('upgrade')
  await settle()
  expect(opened).toEqual(['privacy', 'a'])
  expect(queue.closed('upgrade')).toBe(false)
  expect(queue.closed('a')).toBe(true)
  await settle()
  expect(opened).toEqual(['privacy', 'a', 'upgrade'])
})
