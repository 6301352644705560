import { $t } from '@/locale'
import { Notify } from '@/platform/notify'
import { askForPermission, getPermissionAuthStatus, gotoSystemSetting, PERMISSION_STATUS } from '@/platform/permission'
import { isIos } from '@/platform/systemInfo'
import { tw } from '@/platform/toast'

const textsOf = (kind: string) => kind === 'camera'
  ? { name: '相机', reason: $t('appSetting.cameraPermission') }
  : { name: '相册', reason: $t('appSetting.albumPermission') }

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
function explainSoon(name: string, reason: string, mayBeCovered: boolean) {
  const title = `允许访问${name}`
  const timer = setTimeout(() => {
    if (mayBeCovered)
      tw(`${title}，${reason}`, 'none', 3000)
    else
      Notify({ title, message: reason })
  }, 300)
  return () => {
    clearTimeout(timer)
    if (!mayBeCovered)
      Notify.hide()
  }
}

/**
 * Whether the client may go on to the camera or the album, after asking the user where the phone doesn't by itself.
 * `mayBeCovered` explains in a short message, for pages that the card can't stand above.
 */
export async function requestCustomPermission(kind: string, { mayBeCovered = false } = {}): Promise<boolean> {
  const { name, reason } = textsOf(kind)
  const status = await getPermissionAuthStatus(kind)
  if (status === PERMISSION_STATUS.AUTHORIZED)
    return true
  if (isIos())
    return status === PERMISSION_STATUS.DENIED ? showDeniedModal(name) : true
  const stopExplaining = explainSoon(name, reason, mayBeCovered)
  const answer = await askForPermission(kind).catch(() => -1).finally(stopExplaining)
  return answer === -1 ? showDeniedModal(name) : answer === 1
}
