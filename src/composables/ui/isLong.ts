import type { WatchSource } from 'vue'
import { nextTick, onMounted, ref, watch } from 'vue'
import { useMeasure } from './measure'

/** Whether an element is higher than `most` rpx, and so is shown folded at first. It is measured anew when its `content` changes. */
export function useIsLong(selector: string, most: number, content: WatchSource) {
  const measure = useMeasure()
  const isLong = ref(false)

  async function look() {
    await nextTick()
    const [[element]] = await measure(selector)
    // A page that lies below another has no heights.
    if (element?.height !== 0)
      isLong.value = (element?.height ?? 0) > uni.upx2px(most) + 2
  }

  onMounted(look)
  watch(content, look)
  return isLong
}
