import type { ComponentInternalInstance } from 'vue'
import { getCurrentInstance } from 'vue'

/** The page that the component being set up stands on. On phones every page is a root of its own. */
export function ownPage(): object | undefined {
  const instance: (ComponentInternalInstance & { $pageInstance?: object }) | null = getCurrentInstance()
  return instance?.$pageInstance ?? instance?.root
}

/** The page in front, as `ownPage` gives it to its components. */
export const frontPage = (): object | undefined => getCurrentPages().at(-1)?.$vm?.$
