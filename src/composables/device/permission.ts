import type { Answer } from '@/platform/permission'
import { $t } from '@/locale'
import { Notify } from '@/platform/notify'
import { askForPermission, getPermissionAuthStatus, gotoSystemSetting, PERMISSION_STATUS } from '@/platform/permission'
import { isIos } from '@/platform/systemInfo'
import { tw } from '@/platform/toast'

const texts = {
  camera: { name: '相机', reason: 'appSetting.cameraPermission' },
  album: { name: '相册', reason: 'appSetting.albumPermission' },
  location: { name: '位置信息', reason: 'appSetting.locationPermission' },
  phone: { name: '设备识别码', reason: 'appSetting.phonePermission' },
} as const

const textsOf = (kind: string) => texts[kind as keyof typeof texts] ?? texts.album

let isNavigatingToPermission = false

/** Offers the settings to a user who refused; one such notice at a time. */
async function showDeniedModal(name: string): Promise<false> {
  if (isNavigatingToPermission)
    return false
  isNavigatingToPermission = true
  try {
    const { confirm } = await uni.showModal({ title: '提示', content: `${name}权限未开启`, confirmText: '去开启' })
    if (confirm)
      gotoSystemSetting()
  }
  catch {}
  isNavigatingToPermission = false
  return false
}

/** Says what the permission is for once the system's own dialog is open, which it isn't when the answer comes at once. */
function explainSoon(kind: string, mayBeCovered: boolean) {
  const { name, reason } = textsOf(kind)
  const title = `允许访问${name}`
  const timer = setTimeout(() => {
    if (mayBeCovered)
      tw(`${title}，${$t(reason)}`, 'none', 3000)
    else
      Notify({ title, message: $t(reason) })
  }, 300)
  return () => {
    clearTimeout(timer)
    if (!mayBeCovered)
      Notify.hide()
  }
}

/**
 * Asks the user where the phone doesn't by itself, and says why while it asks. Never rejects.
 * `mayBeCovered` explains in a short message, for pages that the card can't stand above.
 */
export async function askWithReason(kind: string, mayBeCovered = false): Promise<Answer> {
  const status = await getPermissionAuthStatus(kind)
  if (status === PERMISSION_STATUS.AUTHORIZED)
    return 1
  if (isIos())
    return status === PERMISSION_STATUS.DENIED ? -1 : 1
  const stopExplaining = explainSoon(kind, mayBeCovered)
  return askForPermission(kind).catch((): Answer => -1).finally(stopExplaining)
}

/** Whether the client may go on to what it can't do without. Who refused it for good is offered the settings. */
export async function requestCustomPermission(kind: string, { mayBeCovered = false } = {}): Promise<boolean> {
  const answer = await askWithReason(kind, mayBeCovered)
  return answer === -1 ? showDeniedModal(textsOf(kind).name) : answer === 1
}
