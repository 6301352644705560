import type { GuidePage } from '@/domain/guide/guide'
import { onShow } from '@dcloudio/uni-app'
import { nextTick, watch } from 'vue'
import { useMeasure } from '@/composables/ui/measure'
import { useApp } from '@/store/app'
import { useGuide } from '@/store/guide'

interface Targets {
  /** What the steps of the guide explain, as a list of selectors for each. */
  steps: string[][]
  /** They are drawn, and stay where they are. */
  isReady: () => boolean
  /** Moves the page at once, where a target may stand below its middle. */
  scrollBy?: (pixels: number) => unknown
}

/** For a page with a guide for newcomers: tells that where its targets stand, once it is due. */
export function useGuideTargets(pageKey: GuidePage, { steps, isReady, scrollBy }: Targets) {
  const app = useApp()
  const guide = useGuide()
  const measure = useMeasure()
  const isDue = () => isReady() && app.isLogin && !guide.guideConfig[pageKey].completed
  // They may stand elsewhere than on the last page of this kind.
  steps.forEach((_, stepIndex) => guide.updateHighlights({ pageKey, stepIndex, highlights: [] }))

  const placesOf = async () => (await measure(...steps.flat())).map(([place]) => place)

  async function tell() {
    if (!isDue())
      return
    await nextTick()
    let places = await placesOf()
    const distance = places[0]?.top - app.window.system.windowHeight / 2
    if (scrollBy && distance > 0) {
      await scrollBy(distance)
      await nextTick()
      places = await placesOf()
    }
    if (places.every(place => place?.width))
      steps.forEach((selectors, stepIndex) => guide.updateHighlights({ pageKey, stepIndex, highlights: places.splice(0, selectors.length) }))
  }

  watch(isDue, tell)
  onShow(tell)
}
