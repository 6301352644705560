import { computed, onUnmounted, ref, watch } from 'vue'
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
  let timer: ReturnType<typeof setTimeout> | undefined

  watch(() => isBannerScrolledAway(app.indexScrollTop, app.window.system.windowWidth), (is) => {
    clearTimeout(timer)
    timer = setTimeout(() => isPassed.value = is, calm)
  })

  const banner = computed(() => isPassed.value ? undefined : home.newHomeBanner[Math.min(home.bannerIndex, home.newHomeBanner.length - 1)])

  watch(banner, shown => home.showBackground(lookOf(shown)), { immediate: true })

  let stopping: ReturnType<typeof setTimeout> | undefined
  watch(() => isShown.value && banner.value !== undefined, (isInSight) => {
    clearTimeout(stopping)
    if (isInSight)
      home.setBannerAutoPlay(true)
    // Stopping draws all banners anew, and a page that opens comes first.
    else
      stopping = setTimeout(() => home.setBannerAutoPlay(false), calm)
  }, { immediate: true })

  onUnmounted(() => [timer, stopping].forEach(clearTimeout))
}
