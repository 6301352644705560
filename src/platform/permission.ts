import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { getSysInfo, isIos } from './systemInfo'

export const PERMISSION_STATUS = { AUTHORIZED: 'authorized', DENIED: 'denied', UNDETERMINED: 'undetermined' } as const
export type PermissionStatus = typeof PERMISSION_STATUS[keyof typeof PERMISSION_STATUS]

/** What the user said: yes, no, or no and never ask again. */
export type Answer = 1 | 0 | -1

const permissions: Partial<Record<string, string>> = {
  camera: 'android.permission.CAMERA',
  location: 'android.permission.ACCESS_FINE_LOCATION',
  phone: 'android.permission.READ_PHONE_STATE',
}

/** What users may allow in place of it, and what is enough: an approximate place, and since Android 14 some of their pictures. */
const lesser: Partial<Record<string, string>> = {
  'android.permission.ACCESS_FINE_LOCATION': 'android.permission.ACCESS_COARSE_LOCATION',
  'android.permission.READ_MEDIA_IMAGES': 'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
}

/** What Android calls it; every kind but "camera", "location" and "phone" is the album. */
export function getAndroidPermissionInfo(kind: string) {
  const { osVersion, system } = getSysInfo()
  const androidVersion = Number.parseInt(osVersion || system.replace(/[^\d.]/g, '')) || 0
  const album = androidVersion >= 13 ? 'android.permission.READ_MEDIA_IMAGES' : 'android.permission.READ_EXTERNAL_STORAGE'
  return { permissionId: permissions[kind] ?? album, androidVersion }
}

const isHeld = (permissionId: string) =>
  plus.android.invoke(plus.android.runtimeMainActivity(), 'checkSelfPermission', permissionId) === 0

function statusOnAndroid(kind: string): PermissionStatus {
  const { permissionId } = getAndroidPermissionInfo(kind)
  if ([permissionId, lesser[permissionId]].some(id => id && isHeld(id)))
    return PERMISSION_STATUS.AUTHORIZED
  return getStorageSync(`permission_${permissionId}`) ? PERMISSION_STATUS.DENIED : PERMISSION_STATUS.UNDETERMINED
}

const iosNames: Partial<Record<string, string>> = { camera: 'CAMERA', location: 'LOCATION' }

function statusOnIos(kind: string): PermissionStatus {
  const status = plus.navigator.checkPermission((iosNames[kind] ?? 'GALLERY') as PlusNavigatorPermissionNames)
  return Object.values(PERMISSION_STATUS).find(known => known === status) ?? PERMISSION_STATUS.UNDETERMINED
}

/** Whether the client may use what the kind names. A browser asks by itself, or lets the user choose files. */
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

/** Has Android ask the user, unless he refused for good before. It ignores who asks for the exact place alone. */
const askAndroid = (permissionId: string) => new Promise<Answer>((done, fail) => {
  const asked = permissionId === permissions.location ? [permissionId, lesser[permissionId]!] : [permissionId]
  plus.android.requestPermissions(asked, ({ granted, deniedAlways }: Record<string, string[]>) =>
    done(granted.length > 0 ? 1 : deniedAlways.length > 0 ? -1 : 0), fail)
})

/** Asks the user on Android. A refusal for good is remembered until he changes his mind. */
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

/** Whether saving a picture failed for want of the permission. Phones say why in their own language. */
export const isAlbumForbidden = async (message: string) =>
  message.includes('auth') || await getPermissionAuthStatus('album') === PERMISSION_STATUS.DENIED

/** Opens the client's page in the settings of the phone. */
export function gotoSystemSetting() {
  if (__PHONE__)
    uni.openAppAuthorizeSetting({})
}
