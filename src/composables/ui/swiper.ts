import type { Ref } from 'vue'
import { computed } from 'vue'

interface Change { detail: { current: number, source: string } }

/**
 * Joins a swiper to the number of its slide: `<swiper v-bind="slides">`. A swiper also reports what the page itself has set,
 * on phones so late that the page may have gone on. Only changes with a source come from a finger, or from `autoplay`.
 */
export const swiperAt = (current: Ref<number>) => computed(() => ({
  current: current.value,
  onChange({ detail }: Change) {
    if (detail.source && detail.current !== current.value)
      current.value = detail.current
  },
}))
