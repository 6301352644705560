/*
 * Measures two elements of a product's screen and hands their places to the guide, as long as a
 * product is there, the user is logged in and this page's guide isn't completed. It tries when
 * that condition changes and each time the page is shown.
 */
import { onShow } from '@dcloudio/uni-app'
import { nextTick, watch } from 'vue'
import { useMeasure } from '@/composables/ui/measure'
import { useApp } from '@/store/app'
import { useGuide } from '@/store/guide'

/** For the screen of a product: tells the newcomers' guide where its ".guide-translate" and ".guide-collect" stand. */
export function useFirstVisitGuide(hasProduct: () => boolean) {
  const app = useApp()
  const guide = useGuide()
  const measure = useMeasure()
  const isDue = () => hasProduct() && app.isLogin && !guide.guideConfig.goods_detail.completed

  async function setGuide() {
    if (!isDue())
      return
    // The product may have arrived in this very tick, and its elements can't be measured before
    // Vue has rendered them.
    await nextTick()
    const [[translate], [collect]] = await measure('.guide-translate', '.guide-collect')
    if (translate?.width && collect?.width)
      guide.updateHighlights({ pageKey: 'goods_detail', stepIndex: 0, highlights: [translate, collect] })
  }

  watch(isDue, setGuide)
  onShow(setGuide)
}
