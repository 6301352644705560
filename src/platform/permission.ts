import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { getSysInfo, isIos } from './systemInfo'

export const PERMISSION_STATUS = { AUTHORIZED: 'authorized', DENIED: 'denied', UNDETERMINED: 'undetermined' } as const
export type PermissionStatus = typeof PERMISSION_STATUS[keyof typeof PERMISSION_STATUS]

/** What the user said: yes, no, or no and never ask again. */
type Answer = 1 | 0 | -1

/** Since Android 14 users may open only some of their pictures, which is enough. */
const ANDROID_14_SELECTED_PERMISSION = 'android.permission.READ_MEDIA_VISUAL_USER_SELECTED'

/** What Android calls it; every kind but "camera" is the album. */
export function getAndroidPermissionInfo(kind: string) {
  const { osVersion, system } = getSysInfo()
  const androidVersion = Number.parseInt(osVersion || system.replace(/[^\d.]/g, '')) || 0
  const album = androidVersion >= 13 ? 'READ_MEDIA_IMAGES' : 'READ_EXTERNAL_STORAGE'
  return { permissionId: `android.permission.${kind === 'camera' ? 'CAMERA' : album}`, androidVersion }
}

const isHeld = (permissionId: string) =>
  plus.android.invoke(plus.android.runtimeMainActivity(), 'checkSelfPermission', permissionId) === 0

function statusOnAndroid(kind: string): PermissionStatus {
  const { permissionId, androidVersion } = getAndroidPermissionInfo(kind)
  const isEnough = isHeld(permissionId) || (kind !== 'camera' && androidVersion >= 14 && isHeld(ANDROID_14_SELECTED_PERMISSION))
  if (isEnough)
    return PERMISSION_STATUS.AUTHORIZED
  return getStorageSync(`permission_${permissionId}`) ? PERMISSION_STATUS.DENIED : PERMISSION_STATUS.UNDETERMINED
}

function statusOnIos(kind: string): PermissionStatus {
  const status = plus.navigator.checkPermission((kind === 'camera' ? 'CAMERA' : 'GALLERY') as PlusNavigatorPermissionNames)
  return Object.values(PERMISSION_STATUS).find(known => known === status) ?? PERMISSION_STATUS.UNDETERMINED
}

/** Whether the client may use the camera or the album. A browser asks by itself, or lets the user choose files. */
export async function getPermissionAuthStatus(kind: string): Promise<PermissionStatus> {
  if (!__PHONE__)
    return PERMISSION_STATUS.AUTHORIZED
  try {
    return isIos() ? statusOnIos(kind) : statusOnAndroid(kind)
  }
  catch (error) {
    console.log('权限检查异常:', error)
    return PERMISSION_STATUS.UNDETERMINED
  }
}

export const checkPermissionStatus = async (kind: string) => await getPermissionAuthStatus(kind) === PERMISSION_STATUS.AUTHORIZED

/** Has Android ask the user, unless he refused for good before. */
const askAndroid = (permissionId: string) => new Promise<Answer>((done, fail) => {
  plus.android.requestPermissions([permissionId], ({ granted, deniedAlways }: Record<string, string[]>) =>
    done(granted.length > 0 ? 1 : deniedAlways.length > 0 ? -1 : 0), fail)
})

/** Asks for the camera or the album on Android. A refusal for good is remembered until the user changes his mind. */
export async function askForPermission(kind: string): Promise<Answer> {
  const { permissionId } = getAndroidPermissionInfo(kind)
  const answer = await askAndroid(permissionId)
  // To Android, a choice of some pictures is a refusal.
  const isGranted = answer === 1 || await checkPermissionStatus(kind)
  if (answer === -1 && !isGranted)
    safeSetStorageSync(`permission_${permissionId}`, 'denied')
  else
    removeStorageSync(`permission_${permissionId}`)
  return isGranted ? 1 : answer
}

/** Whether the client may know where the phone is; "off" when nobody on it may. A browser and iOS ask by themselves. */
export async function askForLocation(): Promise<'granted' | 'refused' | 'off'> {
  if (!__PHONE__)
    return 'granted'
  if (!uni.getSystemSetting().locationEnabled)
    return 'off'
  const isGranted = isIos()
    ? plus.navigator.checkPermission('LOCATION' as PlusNavigatorPermissionNames) !== PERMISSION_STATUS.DENIED
    : await askAndroid('android.permission.ACCESS_FINE_LOCATION') === 1
  return isGranted ? 'granted' : 'refused'
}

/** Opens the client's page in the settings of the phone. */
export function gotoSystemSetting() {
  if (__PHONE__)
    uni.openAppAuthorizeSetting({})
}
