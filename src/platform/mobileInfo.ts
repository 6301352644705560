import { getStore } from '@/config/configs'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { sleep } from '@/utils/sleep'
import { readIMEI, readOAID } from './deviceInfo'
import { getSysInfo } from './systemInfo'

/** Stands in storage for an id that was asked for and isn't there, so that nobody waits for it again. */
const none = 'none'
const longestWait = 5000

function keepIds({ oaid, imei }: { oaid?: string, imei?: string }) {
  safeSetStorageSync('mobile_oaid', oaid || none)
  safeSetStorageSync('mobile_imei', imei || none)
}

const majorVersion = () => Number.parseInt(getSysInfo().osVersion ?? '')
const isKnown = () => Boolean(getStorageSync('mobile_oaid') && getStorageSync('mobile_imei'))
const known = (key: 'mobile_oaid' | 'mobile_imei') => getStorageSync(key).replace(none, '')

/** Finds out by which id advertisers know this phone. Only builds for a store tell it to the service, and only Android has one. */
export async function onAppStart() {
  if (!getStore())
    return
  const hasOAID = getSysInfo().platform === 'android' && majorVersion() >= 10
  keepIds(hasOAID ? { oaid: await readOAID() } : {})
}

/** Older Android phones have another id. Their user is asked for it once he has logged in. */
export async function tryGetIMEI(askUser: () => Promise<unknown>) {
  if (!getStore() || majorVersion() >= 10)
    return
  await askUser()
  keepIds({ imei: await readIMEI() })
}

/** Both ids, each empty when there is none; waits for them as long as they are being asked for. */
export async function getOAID() {
  const end = Date.now() + longestWait
  while (!isKnown() && Date.now() <= end)
    await sleep(100)
  if (!isKnown())
    keepIds({})
  return { imei: known('mobile_imei'), oaid: known('mobile_oaid') }
}
