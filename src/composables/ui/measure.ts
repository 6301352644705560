import type { Place } from '@/domain/guide/guide'
import { getCurrentInstance, nextTick } from 'vue'
import { selectorQueryIn } from '@/platform/selectorQuery'

/** Lets a component ask where its elements stand on the screen, in pixels: a list for each selector. */
export function useMeasure() {
  const instance = getCurrentInstance()
  const ask = (selectors: string[]) => new Promise<Place[][]>((resolve) => {
    const query = selectorQueryIn(instance)
    selectors.forEach(selector => query.selectAll(selector).boundingClientRect())
    query.exec(resolve)
  })

  // A phone's view hears of new elements only after the hooks, and never answers when asked about one that it hasn't got.
  async function askOnceSent(selectors: string[]): Promise<Place[][]> {
    await nextTick()
    return instance?.isMounted && !instance.isUnmounted ? ask(selectors) : selectors.map(() => [])
  }

  return (...selectors: string[]) => __PHONE__ ? askOnceSent(selectors) : ask(selectors)
}
