import type { Ref } from 'vue'
import { computed, ref, watchEffect } from 'vue'

const batchSize = 24
const pause = 80

/** Draws a long list bit by bit, so that it opens at once. It rests while the user scrolls; what is drawn stays. */
export function useBatches<Row>(rows: Ref<Row[]>, isScrolling: Ref<boolean>) {
  const count = ref(batchSize)
  const isComplete = computed(() => count.value >= rows.value.length)
  const drawMore = () => isComplete.value || (count.value += batchSize)

  watchEffect((onCleanup) => {
    if (count.value >= rows.value.length || isScrolling.value)
      return
    const timer = setTimeout(drawMore, pause)
    onCleanup(() => clearTimeout(timer))
  }, { flush: 'post' })

  return { drawn: computed(() => rows.value.slice(0, count.value)), isComplete, drawMore, restart: () => count.value = batchSize }
}
