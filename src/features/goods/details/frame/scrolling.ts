import type { Ref } from 'vue'
import type { GoodsPage } from '../page'
import type { Layout } from './offsets'
import type { Anchor, Section } from '@/domain/goods/sections'
import { onHide, onShow, onUnload } from '@dcloudio/uni-app'
import { computed, nextTick, ref, watch } from 'vue'
import { useMeasure } from '@/composables/ui/measure'
import { sleep } from '@/utils/sleep'
import { useNearing } from './nearing'
import { activeTab, offsetOf, solidFrom } from './offsets'

/** Scrolling has come to rest after so many milliseconds without a move. */
const restTime = 200
/** The framework's view glides for 300 ms, and only then tells where it is. */
const glideTime = 400
/** A slow phone needs longer. */
const longestGlide = 2000

/**
 * Follows and moves the view ".goods-scroller", which takes `scrollTop` and lies behind the bar by `covered` pixels.
 * The classes that are measured are long, since those of the widgets within would be found as well.
 */
export function useScrolling(page: GoodsPage, sections: Ref<Section[]>, covered: number) {
  const { product, lookUps, shown, extras, reports } = page
  const measure = useMeasure()
  const approach = useNearing(page)
  const tabs = computed(() => sections.value.filter(({ tab }) => tab).map(({ anchor }) => anchor))

  const scrollTop = ref(0)
  const barOffset = ref(0)
  const active = ref<Anchor>('past0')

  let offset = 0
  let layout: Layout | undefined
  let tapped: Anchor | undefined
  /** The jump under way; the tabs don't follow what it passes. */
  let jump: object | undefined
  let resting: ReturnType<typeof setTimeout> | undefined
  let tellArrival: (() => void) | undefined
  let isInFront = true

  /** Counted from the content's own top, so it holds while that moves. A page that isn't shown has no layout. */
  async function measureLayout() {
    await nextTick()
    const [[view], [content], places] = await measure('.goods-scroller', '.goods-scrolled', '.goods-anchor')
    if (!isInFront || !view?.height || !content || places.length !== sections.value.length)
      return
    const tops = new Map(sections.value.map(({ anchor }, place) => [anchor, places[place].top - content.top]))
    return layout = { tops, covered, height: view.height, end: content.height - view.height }
  }

  function markTab() {
    if (layout && !jump)
      active.value = activeTab(tabs.value, offset, layout, tapped)
  }

  async function lookAround() {
    const measured = await measureLayout()
    if (!measured)
      return
    markTab()
    approach(offset, measured)
  }

  function onScroll({ detail }: { detail: { scrollTop: number } }) {
    offset = detail.scrollTop
    tellArrival?.()
    barOffset.value = Math.min(offset, solidFrom)
    extras.isShareBadgeTucked.value = true
    markTab()
    clearTimeout(resting)
    resting = setTimeout(lookAround, restTime)
  }

  /** Another glide has to wait for this: while the view glides, it takes its end to be nearer than it is. */
  async function arrival() {
    const told = new Promise<void>(done => tellArrival = done)
    await Promise.all([sleep(glideTime), Promise.race([told, sleep(longestGlide)])])
  }

  /** Tells where it went, and stays away from where it went `before`: the user may have scrolled on since. */
  async function glideTo(anchor: Anchor, own: object, before?: number) {
    const measured = await measureLayout()
    if (!measured?.tops.has(anchor) || jump !== own)
      return
    const target = Math.round(offsetOf(anchor, measured))
    if (target === before)
      return
    // The view only moves when it is told another number than the last time.
    scrollTop.value = target === scrollTop.value ? target + 0.01 : target
    barOffset.value = Math.min(target, solidFrom)
    await Promise.all([approach(target, measured), Math.abs(target - offset) >= 1 && arrival()])
    return target
  }

  async function jumpTo(anchor: Anchor) {
    const own = jump = {}
    active.value = tapped = anchor
    const reached = await glideTo(anchor, own)
    // What was loaded on the way may have moved the section, or made room for it to come up.
    await glideTo(anchor, own, reached)
    if (jump !== own)
      return
    jump = undefined
    lookAround()
  }

  /** The user's own hand comes first. */
  function stopJump() {
    jump = undefined
  }

  function leave() {
    isInFront = false
    stopJump()
    clearTimeout(resting)
  }

  watch(barOffset, now => reports.isScrolled.value = now >= solidFrom)
  watch([sections, lookUps.related, shown.reply, shown.seller], lookAround)

  onShow(() => {
    isInFront = true
    if (product.goods.value)
      resting = setTimeout(lookAround, restTime)
  })
  onHide(leave)
  onUnload(leave)

  return {
    scrollTop,
    /** The offset as far as it changes the bar, so that nothing is drawn again further down. */
    barOffset,
    /** The section whose tab is marked. */
    active,
    onScroll,
    jumpTo,
    stopJump,
  }
}
