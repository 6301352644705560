import type { TextKey } from '@/locale'
import { onScopeDispose, ref } from 'vue'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { sleep } from '@/utils/sleep'

/** Whether something is wrong with what was typed, and the text that says so. */
export type Check = [isWrong: boolean, message: TextKey]

/** Shows the first of the checks that fails. */
export function passes(checks: Check[]): boolean {
  const failed = checks.find(([isWrong]) => isWrong)
  if (failed)
    tw($t(failed[1]))
  return !failed
}

/** What a form sends: one thing at a time, and with a word about why it failed. */
export function useAttempt() {
  const isBusy = ref(false)
  let isGone = false
  onScopeDispose(() => isGone = true)

  async function attempt(work: () => Promise<unknown>, onFailure: (error: unknown) => void = showError) {
    if (isBusy.value)
      return
    isBusy.value = true
    try {
      await work()
    }
    catch (error) {
      onFailure(error)
    }
    finally {
      isBusy.value = false
    }
  }

  /** Goes on once a message has been read. A user who has left the page meanwhile stays where he is. */
  async function leaveAfter(milliseconds: number, leave: () => unknown) {
    await sleep(milliseconds)
    if (!isGone)
      leave()
  }

  return { isBusy, attempt, leaveAfter }
}
