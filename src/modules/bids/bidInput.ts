import type { Ref } from 'vue'
import { nextTick, watch } from 'vue'
import { typedBid } from '@/domain/goods/bids'

/** Keeps a field to whole yen. It must first be drawn with what was typed, or it wouldn't notice the correction. */
export function useBidInput(text: Ref<string>, maxLength?: number) {
  watch(text, async (typed) => {
    if (typed === typedBid(typed, maxLength))
      return
    await nextTick()
    text.value = typedBid(text.value, maxLength)
  })
}
