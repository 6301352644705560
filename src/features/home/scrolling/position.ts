import type { InjectionKey, Ref } from 'vue'
import { onLoad } from '@dcloudio/uni-app'
import { getCurrentInstance, inject, nextTick, onUnmounted, ref } from 'vue'
import { getStorageSync } from '@/config/storage'
import { selectorQueryIn } from '@/platform/selectorQuery'
import { useApp } from '@/store/app'
import { sleep } from '@/utils/sleep'
import { scrollDiagnostics } from './diagnostics'
import { isStuck, syncInterval } from './offsets'

export interface Placing { target: number, actual: number, tries: number, reached: boolean }

/** What the content of the home page knows of the view that scrolls it; lengths are pixels. */
export interface HomeScroll {
  /** Whether the page is in front. */
  isShown: Readonly<Ref<boolean>>
  height: Readonly<Ref<number>>
  /** Where the tabs of the featured feeds stand in the content, once that is known. */
  featuredTop: Ref<number | undefined>
  /** Exact, while the store's `indexScrollTop` follows at intervals. */
  offset: () => number
  placeAt: (target: number) => Promise<Placing>
}

export const homeScrollKey: InjectionKey<HomeScroll> = Symbol('home scroll')
export const useHomeScroll = () => inject(homeScrollKey)!

const mostTries = 12
const nearEnough = 8

/** Follows and moves the scroll view of this selector, which takes `order` as its properties. */
export function useScrollPosition(selector: string, isShown: Readonly<Ref<boolean>>) {
  const app = useApp()
  const instance = getCurrentInstance()

  const featuredTop = ref<number>()
  const order = ref({ scrollTop: 0, scrollWithAnimation: false })
  let offset = 0
  /** The move under way. Until it is over, what the view tells is about where it was before. */
  let placing: object | undefined

  let interval = syncInterval()
  let diagnostics: ReturnType<typeof scrollDiagnostics> | undefined
  let sync: ReturnType<typeof setTimeout> | undefined
  const commit = () => app.setIndexScrollTop(offset)

  onLoad((query) => {
    interval = syncInterval(query?.scrollSyncInterval, getStorageSync('indexScrollSyncInterval'))
    if ([query?.scrollDebug, getStorageSync('indexScrollDebug')].some(wish => ['1', 'true'].includes(String(wish)))) {
      diagnostics = scrollDiagnostics(interval, () => ({
        scrollTop: Math.round(offset),
        storeScrollTop: Math.round(app.indexScrollTop),
        isFarDown: app.isHomeFarDown,
        isSticky: featuredTop.value === undefined ? null : isStuck(offset, featuredTop.value),
        elementTopHeight: featuredTop.value ?? null,
      }))
    }
  })

  function take(reached: number) {
    offset = reached
    sync ??= setTimeout(() => {
      sync = undefined
      diagnostics ? diagnostics.commit(commit) : commit()
    }, interval)
  }

  function onScroll({ detail }: { detail: { scrollTop: number } }) {
    if (!placing && isShown.value)
      diagnostics ? diagnostics.event(() => take(detail.scrollTop)) : take(detail.scrollTop)
  }

  function send(target: number, scrollWithAnimation = false) {
    // The view only moves when it is told another number than the last time.
    order.value = { scrollTop: target === order.value.scrollTop ? target + 0.01 : target, scrollWithAnimation }
    offset = target
    commit()
  }

  const actualOffset = () => new Promise<number>((resolve) => {
    selectorQueryIn(instance).select(selector).scrollOffset(node => resolve((node as UniApp.NodeInfo | null)?.scrollTop ?? 0)).exec()
  })

  /** Jumps, and again while the content isn't long enough yet. A page that is hidden goes there when it comes back. */
  async function placeAt(target: number): Promise<Placing> {
    const own = placing = {}
    const result = { target, actual: offset, tries: 0, reached: false }
    offset = target
    await nextTick()
    const isWanted = () => placing === own && isShown.value
    while (isWanted()) {
      send(target)
      await nextTick()
      result.actual = await actualOffset()
      result.reached = Math.abs(result.actual - target) <= nearEnough
      if (++result.tries === mostTries || result.reached)
        break
      await sleep(100)
    }
    if (isWanted()) {
      placing = undefined
      take(result.actual)
    }
    return result
  }

  /** The user's own hand comes first. */
  function stopPlacing() {
    placing = undefined
  }

  function goTop() {
    stopPlacing()
    send(0, true)
  }

  onUnmounted(() => {
    stopPlacing()
    clearTimeout(sync)
  })

  return { order, featuredTop, offset: () => offset, onScroll, placeAt, stopPlacing, goTop }
}
