import type { PagedList } from './paging'
import { onScopeDispose, ref, watch } from 'vue'

// What loads without the user's asking is retried until it comes. All such loads share one backoff: a single one is
// tried at a time and ever more slowly, so that a service in trouble isn't pressed; once one succeeds, all follow.

type Task = () => Promise<unknown>

const firstDelay = 3000
const longestDelay = 60_000

/** In the order of their next try. */
const failed = new Set<Task>()
/** Those whose widget is gone. */
const abandoned = new WeakSet<Task>()
const recoveries = ref(0)
let delay = firstDelay
let timer: ReturnType<typeof setTimeout> | undefined

function scheduleRetry() {
  if (failed.size > 0)
    timer ??= setTimeout(retryNext, delay)
}

async function attempt(task: Task): Promise<boolean> {
  failed.delete(task)
  try {
    await task()
    return true
  }
  catch {
    if (!abandoned.has(task))
      failed.add(task)
    scheduleRetry()
    return false
  }
}

function retryNext() {
  timer = undefined
  delay = failed.size > 0 ? Math.min(2 * delay, longestDelay) : firstDelay
  const [next] = failed
  if (next)
    loadWithRetry(next)
}

/** The service can be reached again. */
export function retryAll() {
  clearTimeout(timer)
  timer = undefined
  delay = firstDelay
  recoveries.value++
  for (const task of [...failed])
    attempt(task)
}

/** Loads something, and after a failure again until it comes. Resolves after the first try, however that went. */
export async function loadWithRetry(task: Task) {
  const isRetry = failed.has(task)
  if (await attempt(task) && isRetry)
    retryAll()
}

/** The same for a widget, for as long as it is there. */
export function useRetry(task: Task) {
  const own = () => task()
  onScopeDispose(() => {
    abandoned.add(own)
    failed.delete(own)
  })
  return () => loadWithRetry(own)
}

export const onServiceBack = (listener: () => unknown) => watch(recoveries, () => listener())

/** Has all that failed be asked for again when the user got this list to go on. */
export const retryAllAfter = (list: Pick<PagedList<unknown>, 'error'>) => watch(() => list.error, error => !error && failed.size > 0 && retryAll())
