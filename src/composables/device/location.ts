/*
 * Stores the position of the device under two keys. `getLocation` settles the permission first and
 * then hands over to `doGetLocation`, which reads without asking and turns a failure into a toast.
 */
import { safeSetStorageSync } from '@/config/storage'
import { askForLocation, gotoSystemSetting } from '@/platform/permission'
import { tw } from '@/platform/toast'

/** Reads where the device is, and keeps it. */
export async function doGetLocation() {
  try {
    const { longitude, latitude } = await uni.getLocation({})
    safeSetStorageSync('CACHE_LONGITUDE', longitude)
    safeSetStorageSync('CACHE_LATITUDE', latitude)
  }
  catch (error) {
    // An error without `errMsg` becomes the empty text, so that `includes` can't throw.
    const { errMsg = '' } = error as { errMsg?: string }
    tw(errMsg.includes('auth deny') ? '访问位置被拒绝' : errMsg)
  }
}

/** The same once the user has allowed it. */
export async function getLocation() {
  const answer = await askForLocation()
  if (answer === 'granted')
    return doGetLocation()
  if (answer === 'off')
    return void uni.showModal({ content: '系统定位已关闭', showCancel: false, confirmText: '确定' })
  // Reached for answers other than granted or switched off.
  const { confirm } = await uni.showModal({ content: '需要定位权限', confirmText: '设置' })
  if (confirm)
    gotoSystemSetting()
}
