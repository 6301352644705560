import type { FunnelKey } from '@/config/storageKeys'
import { createChainContext } from '../chains/engine'

/** Lets a page tell the tab to which it sends the user where they come from. The tab's next visit hears it, if it follows soon. */
export function createEntrySource(storageKey: FunnelKey) {
  const { get, start, clear } = createChainContext<{ label: string }>(storageKey, { maxAge: 300_000 })
  return {
    set(label: string) {
      if (label)
        start({ label })
    },
    consume() {
      const label = get()?.label ?? ''
      clear()
      return label
    },
  }
}
