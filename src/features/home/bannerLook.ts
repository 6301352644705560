import { computed, ref, watch } from 'vue'
import { useLater } from '@/composables/ui/later'
import { useApp } from '@/store/app'
import { useHome } from '@/store/home'
import { lookOf } from './categoryTabs'
import { isBannerScrolledAway } from './scrolling/offsets'
import { useHomeScroll } from './scrolling/position'

/** Scrolling to and fro across the line changes nothing within this time. */
const calm = 150

/** While the banners are in sight they turn, and the top of the page looks like the one on show. */
export function useBannerLook() {
  const app = useApp()
  const home = useHome()
  const { isShown } = useHomeScroll()

  const isPassed = ref(false)
  const { later } = useLater()

  watch(() => isBannerScrolledAway(app.indexScrollTop, app.window.system.windowWidth), is => later(() => isPassed.value = is, calm))

  const banner = computed(() => isPassed.value ? undefined : home.newHomeBanner[Math.min(home.bannerIndex, home.newHomeBanner.length - 1)])

  watch(banner, shown => home.showBackground(lookOf(shown)), { immediate: true })

  const stopping = useLater()
  watch(() => isShown.value && banner.value !== undefined, (isInSight) => {
    stopping.stop()
    if (isInSight)
      home.setBannerAutoPlay(true)
    // Stopping draws all banners anew, and a page that opens comes first.
    else
      stopping.later(() => home.setBannerAutoPlay(false), calm)
  }, { immediate: true })
}
