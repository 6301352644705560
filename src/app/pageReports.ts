import { getPathName } from '@/tracking/pageNames'
import { pointReport } from '@/tracking/pointReport'

/** By its own name: while a page goes, another one may be in front already. The root has hooks too, but no route. */
function report(type: string) {
  return function (this: { route?: string }) {
    if (this.route)
      pointReport.event(getPathName(this.route), { type })
  }
}

/** For `app.mixin`: every page tells when it comes and goes. */
export const pageReports = {
  onLoad: report('页面_onLoad'),
  onShow: report('页面_onShow'),
  onHide: report('页面_onHide'),
  onUnload: report('页面_onUnload'),
}
