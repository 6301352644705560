import { sleep } from '@/utils/sleep'

type Load = () => Promise<unknown>

const firstPause = 3000
const longestPause = 60_000

async function failing(loads: Load[]): Promise<Load[]> {
  const results = await Promise.allSettled(loads.map(load => load()))
  return loads.filter((_, index) => results[index].status === 'rejected')
}

/**
 * Loads everything at once. What fails is tried again, a single one at a time and ever more slowly, so that a service
 * in trouble isn't pressed; as soon as one succeeds, the others follow.
 */
export async function loadPatiently(loads: Load[]) {
  let left = await failing(loads)
  for (let pause = firstPause; left.length > 0; pause = Math.min(2 * pause, longestPause)) {
    await sleep(pause)
    const [next, ...others] = left
    const isBack = (await failing([next])).length === 0
    left = isBack ? await failing(others) : [...others, next]
  }
}
