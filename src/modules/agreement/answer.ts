import { onScopeDispose, ref, watch } from 'vue'

/** Ends the one question that is open, whichever dialog asks it. */
let cancelOpenQuestion: (() => void) | undefined

/** A dialog that a script waits for. Closing it, leaving its page and asking anew all answer with no. */
export function useAnswer() {
  const isShown = ref(false)
  let settle: ((isConfirmed: boolean) => void) | undefined

  function answer(isConfirmed: boolean) {
    settle?.(isConfirmed)
    settle = undefined
    isShown.value = false
  }

  function ask(): Promise<boolean> {
    cancelOpenQuestion?.()
    cancelOpenQuestion = () => answer(false)
    isShown.value = true
    return new Promise(resolve => settle = resolve)
  }

  watch(isShown, shown => shown || answer(false), { flush: 'sync' })
  onScopeDispose(() => answer(false))
  return { isShown, ask, answer }
}
