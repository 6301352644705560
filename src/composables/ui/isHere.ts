import { onScopeDispose } from 'vue'

/** Tells after a wait whether the page or widget that began it is still there. */
export function useIsHere(): () => boolean {
  let isGone = false
  onScopeDispose(() => isGone = true)
  return () => !isGone
}
