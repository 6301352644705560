import { reportInstallation, saveAdClick } from '@/api/advertising'
import { getStore } from '@/config/configs'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { getIDFA } from '@/platform/idfa'
import { getOAID } from '@/platform/mobileInfo'
import { isIos } from '@/platform/systemInfo'
import { sleep } from '@/utils/sleep'

const thirtyDays = 30 * 24 * 3600_000

/** Remembers the advertisement that opened the client, for a login that may follow. */
export async function takeAdvertisement({ query }: App.LaunchShowOption) {
  const { adId, adSource, IMP = '' } = (query ?? {}) as Record<string, string | undefined>
  if (!adId || !adSource)
    return
  const click = { adId, adSource, IMP }
  safeSetStorageSync('adKey', { ...click, expiration: Date.now() + thirtyDays })
  await saveAdClick(click)
}

/** Users are asked whether they allow the id, which may take them a while. */
async function awaitIDFA() {
  for (let times = 0; times < 15 && !getIDFA(); times++)
    await sleep(3000)
  return getIDFA()
}

async function installation() {
  const adSource = getStore()
  if (isIos()) {
    const idfa = await awaitIDFA()
    return idfa && { adSource, idfa }
  }
  const { imei, oaid } = await getOAID()
  return adSource && { adSource, Imei: imei, Oaid: oaid }
}

/** Tells the service of a new installation, at every start until it has heard. */
export async function reportInstallationOnce() {
  if (getStorageSync('adReportSuccess') === 'true')
    return
  await sleep(2000)
  const told = await installation()
  if (!told)
    return
  await reportInstallation(told)
  safeSetStorageSync('adReportSuccess', 'true')
}
