import { readonly, ref } from 'vue'
import { showError } from '@/request/error'
import { sleep } from '@/utils/sleep'
import { useIsHere } from './isHere'

/** Runs one action at a time: what is asked for meanwhile is dropped, and a failure is shown. `run` tells whether it went well. */
export function useAction() {
  const isBusy = ref(false)
  const isHere = useIsHere()

  async function run(action: () => unknown, onFailure: (error: unknown) => void = showError): Promise<boolean> {
    if (isBusy.value)
      return false
    isBusy.value = true
    try {
      await action()
      return true
    }
    catch (error) {
      onFailure(error)
      return false
    }
    finally {
      isBusy.value = false
    }
  }

  /** Ends an action once its message has been read. A user who has left the page meanwhile stays where he is. */
  async function leaveAfter(milliseconds: number, leave: () => unknown) {
    await sleep(milliseconds)
    if (isHere())
      leave()
  }

  return { isBusy: readonly(isBusy), run, leaveAfter }
}
