import { readonly, ref } from 'vue'
import { showError } from '@/request/error'

/** Runs one action at a time: what is asked for meanwhile is dropped, and a failure is shown. `run` tells whether it went well. */
export function useAction() {
  const isBusy = ref(false)

  async function run(action: () => unknown): Promise<boolean> {
    if (isBusy.value)
      return false
    isBusy.value = true
    try {
      await action()
      return true
    }
    catch (error) {
      showError(error)
      return false
    }
    finally {
      isBusy.value = false
    }
  }

  return { isBusy: readonly(isBusy), run }
}
