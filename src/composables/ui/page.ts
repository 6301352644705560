import type { ComponentInternalInstance } from 'vue'
import { getCurrentInstance } from 'vue'

/** The page that the component being set up stands on. On phones every page is a root of its own. */
export function ownPage(): object | undefined {
  const instance: (ComponentInternalInstance & { $pageInstance?: object }) | null = getCurrentInstance()
  return instance?.$pageInstance ?? instance?.root
}

/** The page in front, as `ownPage` gives it to its components. */
export const frontPage = (): object | undefined => getCurrentPages().at(-1)?.$vm?.$

/**
 * Lets a component ask whether its page is being left: on phones it can still be tapped while the next one slides over it.
 * Browsers change pages at once, and don't always know which one is in front.
 */
export function useIsLeaving(): () => boolean {
  const page = ownPage()
  return () => __PHONE__ && frontPage() !== page
}
