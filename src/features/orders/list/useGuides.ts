import type { OrderList } from './useOrderList'
import { ref, watch } from 'vue'
import { useMeasure } from '@/composables/ui/measure'
import { OrderTab } from '@/domain/orders/orderButtons'
import { useApp } from '@/store/app'
import { useGuide } from '@/store/guide'
import { sleep } from '@/utils/sleep'

const guides = {
  [OrderTab.paid]: { pageKey: 'order_list_pay', button: '.order-button-photos' },
  [OrderTab.atWarehouse]: { pageKey: 'order_list_house', button: '.order-button-parcel' },
} as const

type Guide = typeof guides[keyof typeof guides]

/** Points newcomers to the first button that orders photographs, and to the first that sends a parcel on. Gives the guide to show. */
export function useGuides({ view, orders }: OrderList, scrollBy: (pixels: number) => void) {
  const store = useGuide()
  const measure = useMeasure()
  const shown = ref<Guide['pageKey']>()

  async function placeOf(button: string) {
    // Rows are drawn, and the page scrolls, a moment after they are told to.
    await sleep(400)
    const [[place]] = await measure(button)
    return place?.width ? place : undefined
  }

  /** The service may tell that a guide is new to the user only after the rows have come. */
  function dueGuide(): Guide | undefined {
    const guide = (guides as Partial<Record<number, Guide>>)[view.tab]
    return guide && !store.guideConfig[guide.pageKey].completed ? guide : undefined
  }

  async function show(guide: Guide) {
    const { tab } = view
    const middle = useApp().window.system.windowHeight / 2
    let place = await placeOf(guide.button)
    if (place && place.top > middle && tab === view.tab) {
      scrollBy(place.top - middle)
      place = await placeOf(guide.button)
    }
    if (!place || tab !== view.tab)
      return
    store.updateHighlights({ pageKey: guide.pageKey, stepIndex: 0, highlights: [place] })
    shown.value = guide.pageKey
  }

  watch([() => orders.batches, dueGuide], ([batches, guide]) => guide && batches.length > 0 && show(guide))
  return shown
}
