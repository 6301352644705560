import type { ReminderConfig, ReminderStatus } from '@/api/checkIn'
import { ref } from 'vue'
import { getSignReminderConfig, setSignConfig } from '@/api/checkIn'
import { uigo } from '@/composables/navigation/uigo'
import { confirm } from '@/composables/ui/dialogs'
import { isProd } from '@/config/configs'
import { push } from '@/platform/push'
import { launchMiniProgram } from '@/platform/share'
import { tw } from '@/platform/toast'

const obstacles = {
  forbidden: { text: '通知权限未开启，请先在系统设置中允许通知后再开启签到提醒', mend: () => push.openSettings() },
  stopped: { text: '消息推送未开启，请先在通知设置中开启后再开启签到提醒', mend: () => uigo('/pages/users/app_update/noticeSetting') },
}

/** What keeps this phone from showing a reminder. A browser finds nothing, or it would switch off that of the user's phone. */
async function findObstacle() {
  if (!push.isThere)
    return undefined
  if (!await push.isAllowed())
    return obstacles.forbidden
  return await push.isStopped() ? obstacles.stopped : undefined
}

/** The notice that reminds the user to sign in. It is on only while the phone can show it. */
export function useReminder(offerMiniProgram: () => void) {
  const config = ref<ReminderConfig>({})

  async function send(status: ReminderStatus) {
    await setSignConfig(status)
    config.value = { ...config.value, appReminderStatus: status }
  }

  async function load() {
    config.value = await getSignReminderConfig()
    if (config.value.appReminderStatus === 'OPEN' && await findObstacle()) {
      config.value.appReminderStatus = 'CLOSE'
      await send('CLOSE')
    }
  }

  /** Tells whether the switch turns. */
  async function toggle(isOn: boolean): Promise<boolean> {
    const obstacle = isOn && await findObstacle()
    if (obstacle) {
      confirm({ title: '提示', text: obstacle.text, confirmText: '去设置' }).then(agrees => agrees && obstacle.mend())
      return false
    }
    await send(isOn ? 'OPEN' : 'CLOSE')
    if (isOn && config.value.miniProgramReminderStatus === 'CLOSE')
      offerMiniProgram()
    return true
  }

  return { config, load: () => load().catch(() => {}), toggle }
}

/** The mini program has a reminder of its own, which is switched on in its calendar. */
export const openMiniProgramCalendar = () => launchMiniProgram('pages/activity/check_in/index?fromApp=true', !isProd)
  .then(isThere => isThere || tw('未找到微信服务'), () => tw('唤起小程序失败'))
