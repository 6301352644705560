import type { SearchedSite } from '@/api/sites'
import { weightedInterleave } from './interleave'

export interface SiteAnswer<Item> { items: Item[], hasMore: boolean }

export interface BatchResult<Item> {
  /** All that was shown, in its order. */
  items: Item[]
  hasMore: boolean
  /** Which sites didn't answer, and why. */
  failures: { site: SearchedSite, error: unknown }[]
}

/** Runs something after so many milliseconds, and gives what calls that off. */
export type Clock = (run: () => void, delay: number) => () => void

const realClock: Clock = (run, delay) => {
  const timer = setTimeout(run, delay)
  return () => clearTimeout(timer)
}

interface Options<Item> {
  sites: SearchedSite[]
  ask: (site: SearchedSite) => Promise<SiteAnswer<Item>>
  /** Gets each portion as it is released. */
  show: (items: Item[]) => void
  clock?: Clock
}

export interface Batch<Item> {
  /** Settles once every site has answered in whatever way or given way to the next page, or the batch is cancelled. */
  done: Promise<BatchResult<Item>>
  /** Nothing more is shown. */
  cancel: () => void
  /** The reader waits at the end of what is shown. Once no deadline is left, late sites give way to the next page. */
  giveWay: () => void
}

const deadlineOf = ({ minReturnDuration }: SearchedSite) => Math.trunc(Number(minReturnDuration) || 0) * 1000

/**
 * Asks all sites for one page. Sites with the same deadline are a group, which is released when it is complete or its
 * time is up; a release merges all that has come by then. After the last deadline each answer is shown as it comes.
 */
export function startBatch<Item>({ sites, ask, show, clock = realClock }: Options<Item>): Batch<Item> {
  const states = [...sites]
    .sort((one, other) => deadlineOf(one) - deadlineOf(other))
    .map(site => ({ site, deadline: deadlineOf(site), isAnswered: false, waiting: [] as Item[] }))
  const result: BatchResult<Item> = { items: [], hasMore: false, failures: [] }
  const pendingDeadlines = new Set(states.map(({ deadline }) => deadline))
  let isOver = false
  /** The reader has come to the end of what is shown. */
  let isNextWanted = false
  let settle: (result: BatchResult<Item>) => void
  const done = new Promise<BatchResult<Item>>(resolve => settle = resolve)

  const timers = [...pendingDeadlines].map(deadline => clock(() => {
    pendingDeadlines.delete(deadline)
    release()
    leaveLateOnes()
  }, deadline))

  function release() {
    const items = weightedInterleave(states.map(state => ({ items: state.waiting.splice(0), weight: state.site.priority })))
    result.items.push(...items)
    if (items.length === 0)
      return
    isNextWanted = false
    show(items)
  }

  function end() {
    isOver = true
    timers.forEach(stop => stop())
    settle(result)
  }

  function leaveLateOnes() {
    if (pendingDeadlines.size === 0 && isNextWanted && result.items.length > 0) {
      result.hasMore = true
      end()
    }
  }

  async function consult(state: typeof states[number]) {
    const answer = await ask(state.site).catch((error: unknown) => {
      result.failures.push({ site: state.site, error })
    })
    if (isOver)
      return
    state.isAnswered = true
    state.waiting = [...answer?.items ?? []]
    result.hasMore ||= Boolean(answer?.hasMore)

    const isLast = states.every(({ isAnswered }) => isAnswered)
    const completesGroup = pendingDeadlines.has(state.deadline) && states.every(other => other.isAnswered || other.deadline !== state.deadline)
    if (isLast || completesGroup || pendingDeadlines.size === 0)
      release()
    if (isLast)
      end()
  }

  states.forEach(consult)
  if (states.length === 0)
    end()
  return {
    done,
    cancel: end,
    giveWay() {
      isNextWanted = true
      leaveLateOnes()
    },
  }
}
