import type { Place } from '@/domain/guide/guide'
import { getCurrentInstance } from 'vue'

/** Lets a component ask where its elements stand on the screen, in pixels: a list for each selector. */
export function useMeasure() {
  const component = getCurrentInstance()?.proxy
  return (...selectors: string[]) => new Promise<Place[][]>((resolve) => {
    const query = uni.createSelectorQuery().in(component)
    selectors.forEach(selector => query.selectAll(selector).boundingClientRect())
    query.exec(resolve)
  })
}
