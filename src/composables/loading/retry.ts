import type { PagedList } from './paging'
import { onScopeDispose, ref, watch } from 'vue'

// What loads without the user's asking is retried until it comes. All such loads share one backoff: a single one is
// tried at a time and ever more slowly, so that a service in trouble isn't pressed; once one succeeds, all follow.

type Task = () => Promise<unknown>

const firstDelay = 3000
const longestDelay = 60_000

/** In the order of their next try. */
const failed = new Set<Task>()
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
  let isGone = false
  const own = () => task().catch(error => isGone || Promise.reject(error))
  onScopeDispose(() => {
    isGone = true
    failed.delete(own)
  })
  return () => loadWithRetry(own)
}

export const onServiceBack = (listener: () => unknown) => watch(recoveries, () => listener())

/** Has all that failed be asked for again when the user got this list to go on. */
export const retryAllAfter = (list: Pick<PagedList<unknown>, 'error'>) => watch(() => list.error, error => !error && failed.size > 0 && retryAll())
