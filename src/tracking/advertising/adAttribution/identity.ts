import type { DeviceIdentity } from '@/api/advertising'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { readIMEI, readOAID } from '@/platform/deviceInfo'
import { getIDFA, refreshIDFA } from '@/platform/idfa'
import { isIos } from '@/platform/systemInfo'
import { sleep } from '@/utils/sleep'

/** An id, unless it is one of the many ways in which phones say that they have none. */
export function validId(value: unknown): string {
  const id = typeof value === 'string' ? value.trim() : ''
  return id.length > 256 || /^(?:[0-]*|null|unknown|none|undefined)$|__|[{}]/i.test(id) ? '' : id
}

async function iosIdentity(): Promise<DeviceIdentity | undefined> {
  const idfa = validId(getIDFA()) || validId(await refreshIDFA())
  if (idfa)
    return { platform: 'ios', deviceType: 'idfa', deviceId: idfa }
  const caid = validId(getStorageSync('mobile_caid_md5')) || validId(getStorageSync('ios_caid_md5'))
  return caid ? { platform: 'ios', deviceType: 'caid_md5', deviceId: caid } : undefined
}

/** Right after a start the phone may not have it yet, or not answer at all. */
async function askForOAID() {
  for (const pause of [0, 3000, 3000]) {
    await sleep(pause)
    const oaid = validId(await Promise.race([readOAID(), sleep(5000)]))
    if (oaid)
      return oaid
  }
  return ''
}

const askForIMEI = async () => validId(await readIMEI())

async function androidIdentity(): Promise<DeviceIdentity | undefined> {
  for (const [deviceType, ask] of [['oaid', askForOAID], ['imei', askForIMEI]] as const) {
    const key = `mobile_${deviceType}` as const
    const deviceId = validId(getStorageSync(key)) || await ask()
    if (deviceId) {
      safeSetStorageSync(key, deviceId)
      return { platform: 'android', deviceType, deviceId }
    }
  }
}

/** What advertisers know this phone by. */
export const findIdentity = () => isIos() ? iosIdentity() : androidIdentity()
