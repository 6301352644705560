import { pointReport } from '@/tracking/pointReport'
import { logReport } from '@/tracking/records'
import { statCollect } from '@/tracking/statistics/collector'
import { mask } from '@/utils/mask'

/** Who opens the client by a link may bring a login along, which nobody else is to read. */
export function reportLaunch(options: App.LaunchShowOption) {
  const told = mask(options) as App.LaunchShowOption
  logReport(`appOnLaunch>${JSON.stringify(told)}`)
  statCollect.appOnLaunch(told)
  pointReport.event('public', 'APP启动onLaunch')
}

export function reportShow() {
  pointReport.event('public', 'APP展示onShow')
  statCollect.addStatLog('lf', { t: 'appOnShow' }, true)
}

export function reportHide() {
  pointReport.event('public', 'APP展示onHide')
  statCollect.addStatLog('lf', { t: 'appOnHide' }, true)
}
