import { onShow, onUnload } from '@dcloudio/uni-app'
import { notePage } from '@/platform/topPage'

/** Runs when the page opens and when the user comes back to it from another page, but not from another app. */
export function onArrival(arrive: () => unknown) {
  let isInFront = () => false
  let isBackFromApp = false
  // The framework tells the client before its page.
  const comeBack = () => isBackFromApp = isInFront()
  uni.onAppShow(comeBack)
  onUnload(() => uni.offAppShow(comeBack))

  onShow(() => {
    if (!isBackFromApp)
      arrive()
    isBackFromApp = false
    isInFront = notePage()
  })
}
