import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { sleep } from '@/utils/sleep'
import { readDeviceInfo } from './deviceInfo'
import { isIos } from './systemInfo'
import { loopWaitIOSPrivacy } from './waits'

/** The advertising id of iOS as far as it is known; empty on other systems. */
export const getIDFA = () => isIos() ? getStorageSync('ios_idfa') : ''

/** Asks the phone again: users may allow or change the id at any time. */
export async function refreshIDFA(): Promise<string> {
  const { idfa = '' } = isIos() ? await readDeviceInfo() : {}
  if (idfa)
    safeSetStorageSync('ios_idfa', idfa)
  return idfa
}

/** Asks for the id now and then after a start, since iOS has it only once the user allowed tracking. That question comes after the terms. */
export async function IDFAinit() {
  if (!isIos())
    return
  await loopWaitIOSPrivacy()
  for (const seconds of [5, 15, 45, 120]) {
    if (getIDFA())
      return
    await sleep(seconds * 1000)
    await refreshIDFA()
  }
}
