import { onBackPress } from '@dcloudio/uni-app'
import { onUnmounted, ref } from 'vue'

/** Whether a layer that fills the screen is shown. The phone's back key closes it, and not the page beneath, unless a layer of its own covers it. */
export function useLayer(isShown = ref(false), isCovered = () => false) {
  onBackPress(({ from }) => {
    if (from !== 'backbutton' || !isShown.value || isCovered())
      return false
    isShown.value = false
    return true
  })
  // The listener belongs to the page, and stays as long as that.
  onUnmounted(() => isShown.value = false)
  return isShown
}
