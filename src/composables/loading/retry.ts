import type { PagedList } from './paging'
import { onScopeDispose, ref, watch } from 'vue'
import { useIsHere } from '@/composables/ui/isHere'
import { sleep } from '@/utils/sleep'

// What loads without the user's asking is retried until it comes: one load at a time and ever more slowly, so that a
// service in trouble isn't pressed. Each new failure begins this anew and goes first; once a retry succeeds, all follow.

type Task = () => Promise<unknown>

const firstDelay = 3000
const longestDelay = 60_000

/** In the order of their next try. */
let failed = new Set<Task>()
const recoveries = ref(0)
let newestRound = {}

async function keepTrying() {
  const own = newestRound = {}
  for (let delay = firstDelay; ; delay = Math.min(2 * delay, longestDelay)) {
    await sleep(delay)
    const [next] = failed
    if (own !== newestRound || !next)
      return
    failed.delete(next)
    failed.add(next)
    await loadWithRetry(next)
  }
}

/** The service can be reached again. */
export function retryAll() {
  recoveries.value++
  const tasks = failed
  failed = new Set()
  tasks.forEach(loadWithRetry)
}

/** Loads something, and after a failure again until it comes. Resolves after the first try, however that went. */
export async function loadWithRetry(task: Task) {
  try {
    await task()
    if (failed.delete(task))
      retryAll()
  }
  catch {
    if (failed.has(task))
      return
    failed = new Set([task, ...failed])
    keepTrying()
  }
}

/** The same for a widget, for as long as it is there. */
export function useRetry(task: Task) {
  const isHere = useIsHere()
  const own = () => task().catch(error => isHere() && Promise.reject(error))
  onScopeDispose(() => failed.delete(own))
  return () => loadWithRetry(own)
}

export const onServiceBack = (listener: () => unknown) => watch(recoveries, () => listener())

/** Has all that failed be asked for again when the user got this list to go on. */
export const retryAllAfter = (list: Pick<PagedList<unknown>, 'error'>) => watch(() => list.error, error => !error && failed.size > 0 && retryAll())
