import { getStorageSync } from '@/config/storage'
import { sleep } from '@/utils/sleep'

/** Waits for the user's consent to the privacy terms, without which the mainland iOS client may send nothing. */
export async function loopWaitIOSPrivacy() {
  while (getStorageSync('Zorvik_appPlatform') === 'ios_cn' && getStorageSync('appPrivacyDialogShow') !== 'yes')
    await sleep(200)
}

const isOnline = async () => (await uni.getNetworkType()).networkType !== 'none'

export async function awaitNetwork() {
  while (!await isOnline())
    await sleep(300)
}

/** What goes on while a layer keeps the user from touching the page. */
export const lockingWorks = new Set<object>()

const longestLock = 3000

/** The same for a call of the service: false when a page would stay locked for it, as that can't last until there is a network. */
export async function awaitNetworkUnlessLocked(): Promise<boolean> {
  const end = Date.now() + longestLock
  while (!await isOnline()) {
    if (lockingWorks.size > 0 && Date.now() >= end)
      return false
    await sleep(300)
  }
  return true
}
