import type * as Later from './later'
import { loadWithRetry } from '@/composables/loading/retry'
import { isRequestError } from '@/request/error'
import { errorReport } from '@/tracking/records'
import { sleep } from '@/utils/sleep'

/** What to do, or the name of a step in `later.ts`, which the first picture doesn't need. */
export type Step<Options> = ((options: Options) => unknown) | keyof typeof Later

const longestWait = 5000

let tellFirstPicture: () => void
const firstPicture = new Promise<void>(done => tellFirstPicture = done)

/** For `app.mixin`. */
export const firstPictureTeller = { onReady: () => tellFirstPicture() }

let later: Promise<typeof Later> | undefined
const loadLater = () => later ??= Promise.race([firstPicture, sleep(longestWait)]).then(() => import('./later'))

async function attempt<Options>(step: Step<Options>, options: Options): Promise<void> {
  try {
    const work = typeof step === 'function' ? step : (await loadLater())[step] as (options: Options) => unknown
    await work(options)
  }
  catch (error) {
    // Nothing has happened yet, so it is done again.
    if (isRequestError(error) && error.isUnsent)
      throw error
    errorReport(error, `at App ${typeof step === 'function' ? step.name : step}`, 'step')
  }
}

/**
 * Begins each step in its turn. None waits for another to end, and one that fails is reported and stops nothing. One that
 * lacked a network is done again when there is one.
 */
export const inOrder = <Options = void>(steps: Step<Options>[]) => (options: Options) =>
  steps.forEach(step => loadWithRetry(() => attempt(step, options)))
