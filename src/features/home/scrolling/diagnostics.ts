import { preciseNow as now } from '@/platform/preciseNow'

const noCosts = () => ({ count: 0, sum: 0, max: 0 })
type Costs = ReturnType<typeof noCosts>

function timed(costs: Costs, work: () => void) {
  const start = now()
  work()
  const cost = now() - start
  costs.count++
  costs.sum += cost
  costs.max = Math.max(costs.max, cost)
}

const rounded = (value: number, digits: number) => Number(value.toFixed(digits))
const average = ({ sum, count }: Costs) => rounded(count && sum / count, 2)

/** A longer gap between two events is a finger at rest, not a stutter. */
const longestStutter = 250

/** For finding out why a phone scrolls badly: logs once a second what scrolling has cost, and the `state` of the page. */
export function scrollDiagnostics(interval: number, state: () => object) {
  const start = () => ({ at: now(), events: noCosts(), commits: noCosts(), maxEventGap: 0 })
  let second = start()
  let lastEventAt = -Infinity

  console.info('[HomeScroll][config]', { syncInterval: interval, readers: ['tabbar>400', 'banner>212rpx', 'featured-sticky', 'featured-tab-position'] })

  function report() {
    const { at, events, commits, maxEventGap } = second
    console.info('[HomeScroll][1s]', {
      events: events.count,
      eventsPerSecond: rounded(events.count * 1000 / (now() - at), 1),
      commits: commits.count,
      maxEventGap: rounded(maxEventGap, 1),
      avgHandlerCost: average(events),
      maxHandlerCost: rounded(events.max, 2),
      avgCommitCost: average(commits),
      maxCommitCost: rounded(commits.max, 2),
      ...state(),
    })
    second = start()
  }

  return {
    commit: (work: () => void) => timed(second.commits, work),
    event(work: () => void) {
      const gap = now() - lastEventAt
      lastEventAt = now()
      if (gap < longestStutter)
        second.maxEventGap = Math.max(second.maxEventGap, gap)
      timed(second.events, work)
      if (now() - second.at >= 1000)
        report()
    },
  }
}
