import { offUserCaptureScreen, onUserCaptureScreen } from '@/platform/native'
import { topPage } from '@/platform/topPage'

/** Tells of each screenshot that the user takes of a product, until `off`. */
export function listenUserCaptureScreen(tell: () => void) {
  onUserCaptureScreen(() => {
    if (!/goods_details\/(?:index|template)/.test(topPage()))
      return
    console.log('用户截屏了，触发分享功能')
    tell()
  })
  return { off: offUserCaptureScreen }
}
