import type { FeedTab } from './feeds'
import { computed, ref } from 'vue'
import { useHome } from '@/store/home'
import { pointReport } from '@/tracking/pointReport'
import { Debounce } from '@/utils/debounce'
import { sleep } from '@/utils/sleep'
import { feedStep, gesture, isSideways, strokeFrom } from '../gesture'
import { isStuck, planFeedSwitch } from '../scrolling/offsets'
import { useHomeScroll } from '../scrolling/position'
import { feedTabs } from './feeds'

/** Placeholders that went sooner would only flicker. */
const shortestCover = 300

/** Which feed is shown. All share the page's scroll view, yet each is found again where it was left. */
export function useFeedSwitch() {
  const home = useHome()
  const { offset, featuredTop, placeAt } = useHomeScroll()

  const navList = computed(() => feedTabs(home.newHomeSelection))
  const chosen = ref<string>()
  const currentType = computed(() => (navList.value.find(({ key }) => key === chosen.value) ?? navList.value[0]).key)

  /** How far each feed was read, in pixels. */
  const depths = new Map<string, number>()
  /** While the page jumps, placeholders cover it. */
  const isCovered = ref(false)
  let switches = 0

  const handleNavClick = Debounce(async ({ key, name }: FeedTab) => {
    const from = currentType.value
    if (key === from)
      return
    pointReport.event('首页-精选模块切换', `【${name}】被点击`)
    const switchId = ++switches
    const { leftAt, target } = planFeedSwitch(offset(), featuredTop.value, depths.get(key))
    console.info('[FeaturedScroll][1-save]', { switchId, from, to: key, offset: offset(), top: featuredTop.value, leftAt, target })
    depths.set(from, leftAt)
    chosen.value = key
    isCovered.value = target !== undefined
    if (target === undefined)
      return
    const [result] = await Promise.all([placeAt(target), sleep(shortestCover)])
    console.info('[FeaturedScroll][5-restore-result]', { switchId, type: key, ...result })
    if (switchId === switches)
      isCovered.value = false
  })

  /** A feed has other rows now, so it is read from its beginning. */
  function rewind(key: string) {
    depths.delete(key)
    if (key === currentType.value && isStuck(offset(), featuredTop.value))
      placeAt(featuredTop.value!)
  }

  let strokeTo: ReturnType<typeof strokeFrom> | undefined
  let isSwipe = false

  /** Handlers for `v-on` of the feeds, which keep every swipe from the categories. */
  const swipe = {
    touchstart(event: TouchEvent) {
      strokeTo = strokeFrom(event)
      isSwipe = false
    },
    touchmove(event: TouchEvent) {
      gesture.isTaken = true
      isSwipe ||= strokeTo !== undefined && isSideways(strokeTo(event))
    },
    touchend(event: TouchEvent) {
      gesture.isTaken = true
      const step = isSwipe && strokeTo ? feedStep(strokeTo(event), uni.upx2px(750)) : 0
      const next = navList.value[navList.value.findIndex(({ key }) => key === currentType.value) + step]
      if (step && next)
        handleNavClick(next)
    },
  }

  return { navList, currentType, isCovered, handleNavClick, rewind, swipe }
}
