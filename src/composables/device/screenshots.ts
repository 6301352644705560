import { onHide, onShow } from '@dcloudio/uni-app'
import { onMounted, onUnmounted } from 'vue'
import { offUserCaptureScreen, onUserCaptureScreen } from '@/platform/native'
import { frontPage, ownPage } from '../ui/page'

/** The phone takes one listener, and a page may go only after the one below it has come back. */
let current: (() => void) | undefined

/** Tells a component of each screenshot that the user takes while its page is in front. */
export function onScreenshot(listener: () => void) {
  const page = ownPage()

  function listen() {
    if (frontPage() === page)
      onUserCaptureScreen(current = listener)
  }

  function stop() {
    if (current !== listener)
      return
    current = undefined
    offUserCaptureScreen()
  }

  onMounted(listen)
  onShow(listen)
  onHide(stop)
  onUnmounted(stop)
}
