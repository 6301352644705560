import type { Ref } from 'vue'
import { onBackPress } from '@dcloudio/uni-app'
import { onUnmounted, ref, watch } from 'vue'

/** Whether a layer over the page is shown. The phone's back key closes it, and not the page beneath, unless a layer of its own covers it. */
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

export interface Popup { open: () => void, close: () => void }

/** The same for a `uni-popup` or `w-popup`. One that can close by itself sets the ref at its `change`. */
export function usePopupLayer(popup: Ref<Popup | undefined>) {
  const isShown = useLayer()
  watch(isShown, is => is ? popup.value?.open() : popup.value?.close(), { flush: 'post' })
  return isShown
}
