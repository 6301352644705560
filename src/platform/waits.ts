import { getAppPlatform } from '@/config/configs'
import { getStorageSync } from '@/config/storage'
import { sleep } from '@/utils/sleep'

/** Whether the user has yet to agree to the privacy terms. Until then the mainland iOS client may tell nothing of him or his phone. */
export const isConsentMissing = () => getAppPlatform() === 'ios_cn' && getStorageSync('appPrivacyDialogShow') !== 'yes'

export async function loopWaitIOSPrivacy() {
  while (isConsentMissing())
    await sleep(200)
}

const isOnline = async () => (await uni.getNetworkType()).networkType !== 'none'

/** For what nobody waits for. */
export async function awaitNetwork() {
  while (!await isOnline())
    await sleep(300)
}

/** Whether there is a network, or one comes back within a moment. */
export async function bridgeNetwork(): Promise<boolean> {
  const end = Date.now() + 3000
  while (!await isOnline()) {
    if (Date.now() >= end)
      return false
    await sleep(300)
  }
  return true
}
