/*
 * Follows events from a funnel's reporter through the queue to pointReport.event, whose spy writes
 * the names to sent. Fake timers move the queue and the age of a remembered context by hand. The
 * queue and the list of registered funnels are shared by all tests here, so each test starts by
 * letting the queue run empty.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest'
import { pointReport } from '../pointReport'
import { buildActionLabels, buildActionTargetMap, createChainContext, createGsChainReporter, dispatchDomainAction, registerChainModule } from './engine'
import { reportWaiting } from './queue'

const sent: string[] = []

/**
 * The behavior repeats the event, which is why the expected chain names hold the same word twice.
 */
const step = (action: string, event: string, place = '1') => ({ action, event, behavior: event, step: place })
/**
 * "enter" stands in both chains and so gives two events, but it is one key of the map, which
 * leaves three actions to cover.
 */
const targets = buildActionTargetMap([
  { chain: '购物车基础链路', steps: [step('enter', 'enter_a'), step('itemView', 'item_view', '2')] },
  { chain: '降价链路', steps: [step('enter', 'enter_b'), step('tap', 'tap', '-')] },
])
const { track, trackEvent, printCoverage, resetCoverage } = createGsChainReporter({
  getTargets: action => targets[action],
  actionLabels: buildActionLabels(targets),
  allActions: Object.keys(targets),
})

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.spyOn(pointReport, 'event').mockImplementation(name => sent.push(name!))
  vi.useFakeTimers()
  // What the last test left leaves, and the next one may send ten at once again.
  vi.advanceTimersByTime(60_000)
  // Cleared last, since leftovers sent during that minute pass through the spy too.
  sent.length = 0
})
afterAll(() => vi.useRealTimers())

describe('a funnel', () => {
  it('reports an action as a step of every chain it stands in, and events without an order by their own name', () => {
    track('enter')
    track('tap')
    track('gone')
    trackEvent('alone')
    // An object passes the first check even with an empty event; the check of its name is what
    // drops it.
    trackEvent({ event: '', behavior: '进入' })
    expect(sent).toEqual(['gs_chain@@enter_a@@enter_a@@1@@购物车基础链路', 'gs_chain@@enter_b@@enter_b@@1@@降价链路', 'tap', 'alone'])
  })

  it('tells which of its actions were never seen', () => {
    // The counts belong to the reporter, which the test before has used already.
    resetCoverage()
    track('enter')
    expect(printCoverage()).toEqual({ total: 3, fired: ['enter'], notFired: ['itemView', 'tap'] })
  })

  it('sends ten events at once and the rest one by one', () => {
    Array.from({ length: 15 }).forEach(() => track('tap'))
    const counts = [sent.length]
    for (let tick = 0; tick < 6; tick++) {
      vi.advanceTimersByTime(30)
      counts.push(sent.length)
    }
    expect(counts).toEqual([10, 10, 11, 12, 13, 14, 15])
  })

  it('prefers what users do over what they are shown, and gives up only the latter when too much waits', () => {
    // These use up the ten that may go at once, so that everything after them has to wait.
    Array.from({ length: 10 }).forEach(() => track('tap'))
    Array.from({ length: 601 }, (_, index) => trackEvent(`seen_${index}_item_view`))
    trackEvent('first')
    trackEvent('second')
    sent.length = 0
    vi.advanceTimersByTime(60_000)
    expect(sent).toHaveLength(600)
    // Of 603 waiting events 600 remain. The two actions go first, the newer one ahead, then 598
    // views from 0 to 597; the last three views are given up.
    expect([...sent.slice(0, 3), sent.at(-1)]).toEqual(['second', 'first', 'seen_0_item_view', 'seen_597_item_view'])
  })

  it('holds nothing back when the client leaves, and makes up for it afterwards', () => {
    Array.from({ length: 30 }).forEach(() => track('tap'))
    reportWaiting()
    expect(sent).toHaveLength(30)
    // Twenty went out beyond the usual ten, so this one has to wait although the queue is empty.
    track('tap')
    expect(sent).toHaveLength(30)
    vi.advanceTimersByTime(1000)
    expect(sent).toHaveLength(31)
  })

  it('goes on after the clock was set back', () => {
    Array.from({ length: 12 }).forEach(() => track('tap'))
    // Moves only the clock and fires no timer, while two events are still waiting.
    vi.setSystemTime(Date.now() - 3_600_000)
    vi.advanceTimersByTime(300)
    expect(sent).toHaveLength(12)
  })
})

it('what a funnel remembers grows, and is gone half an hour after the last change', () => {
  const context = createChainContext<{ a: number, b: number }>('gsChainCheckoutContext')
  expect(context.get()).toBeNull()
  context.start({ b: 2 })
  // Exactly the maximum age still counts as fresh, so b survives and the write starts a new half
  // hour.
  vi.advanceTimersByTime(1_800_000)
  expect(context.start({ a: 1 })).toEqual({ a: 1, b: 2, updatedAt: Date.now() })
  vi.advanceTimersByTime(1_800_000)
  expect(context.get()).toMatchObject({ a: 1, b: 2 })
  // The read just above did not renew the time, so one millisecond more is too old, and the next
  // get also removes the record from storage.
  vi.advanceTimersByTime(1)
  expect(context.get()).toBeNull()
  expect(uni.getStorageSync('gsChainCheckoutContext')).toBe('')
})

it('an action is told to every funnel that brought the user here, and one that fails holds up no other', () => {
  const heard: unknown[] = []
  registerChainModule('elsewhere', { detect: { PRODUCT_CLICK: () => null }, report: () => heard.push('elsewhere') })
  registerChainModule('broken', {
    detect: { PRODUCT_CLICK: () => 'x' },
    report: () => {
      throw new Error('broken')
    },
  })
  registerChainModule('cart', { detect: { PRODUCT_CLICK: () => 'go shopping' }, report: (...told) => heard.push(told) })
  // "elsewhere" has no context and "broken" throws while reporting, so only "cart" is counted.
  expect(dispatchDomainAction('PRODUCT_CLICK', { id: 7 })).toBe(1)
  expect(heard).toEqual([['PRODUCT_CLICK', { id: 7 }, 'go shopping']])
  // None of the three has a detect function for this action.
  expect(dispatchDomainAction('PRODUCT_BUY_NOW')).toBe(0)
})
