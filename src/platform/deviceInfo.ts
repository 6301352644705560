import { checkPermissionStatus } from './permission'

interface DeviceInfo {
  /** One for each SIM slot, joined by commas. */
  imei?: string
  /** The advertising id of iOS. */
  idfa?: string
}

/** What the phone tells of itself; nothing when it refuses, and in a browser. */
export const readDeviceInfo = () => new Promise<DeviceInfo>((done) => {
  if (!__PHONE__)
    return done({})
  plus.device.getInfo({ success: done, fail: () => done({}) })
}).catch((): DeviceInfo => ({}))

/** The id of older Android phones. Without their user's leave they aren't asked: they would ask him in turn, and not say why. */
export async function readIMEI(): Promise<string> {
  const { imei = '' } = await checkPermissionStatus('phone') ? await readDeviceInfo() : {}
  return imei.split(',')[0]
}

/** The advertising id of Android 10 and later; the empty text when there is none. */
export const readOAID = () => new Promise<string>((done) => {
  if (!__PHONE__)
    return done('')
  plus.device.getOAID({ success: ({ oaid }) => done(oaid ?? ''), fail: () => done('') })
}).catch(() => '')
