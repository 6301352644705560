import type { PagedList } from '@/composables/loading/paging'
import { onScopeDispose, ref, watch } from 'vue'

type Load = () => Promise<unknown>

const firstPause = 3000
const longestPause = 60_000

/** What has failed, in the order of its next try. */
const owed = new Set<Load>()
const comebacks = ref(0)
let pause = firstPause
let timer: ReturnType<typeof setTimeout> | undefined

async function attempt(load: Load): Promise<boolean> {
  owed.delete(load)
  try {
    await load()
    return true
  }
  catch {
    owed.add(load)
    timer ??= setTimeout(probe, pause)
    return false
  }
}

/** A single one at a time and ever more slowly, so that a service in trouble isn't pressed. */
function probe() {
  timer = undefined
  pause = Math.min(2 * pause, longestPause)
  const [next] = owed
  if (next)
    insist(next)
}

/** Something that had failed has come: everything else follows at once. */
function tellServiceIsBack() {
  clearTimeout(timer)
  timer = undefined
  pause = firstPause
  comebacks.value++
  for (const load of [...owed])
    attempt(load)
}

/** Loads something, and after a failure again until it comes. Resolves after the first try, however that went. */
export async function insist(load: Load) {
  const hadFailed = owed.has(load)
  if (await attempt(load) && hadFailed)
    tellServiceIsBack()
}

/** The same for a widget, for as long as it is there. */
export function useInsisting(load: Load) {
  let isGone = false
  const own = () => load().catch(error => isGone || Promise.reject(error))
  onScopeDispose(() => {
    isGone = true
    owed.delete(own)
  })
  return () => insist(own)
}

export const onServiceBack = (act: () => unknown) => watch(comebacks, () => act())

/** Has a list that failed go on when the service is back, and everything else when the user got the list to go on. */
export function useListRecovery(list: Pick<PagedList<unknown>, 'state' | 'more'>) {
  let hasFailed = false
  watch(() => list.state, (state) => {
    if (state === 'loading')
      return
    if (hasFailed && state !== 'failed' && owed.size > 0)
      tellServiceIsBack()
    hasFailed = state === 'failed'
  })
  onServiceBack(() => list.state === 'failed' && list.more())
}
