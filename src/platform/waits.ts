import { getStorageSync } from '@/config/storage'
import { sleep } from '@/utils/sleep'

/** Waits for the user's consent to the privacy terms, without which the mainland iOS client may send nothing. */
export async function loopWaitIOSPrivacy() {
  while (getStorageSync('Zorvik_appPlatform') === 'ios_cn' && getStorageSync('appPrivacyDialogShow') !== 'yes')
    await sleep(200)
}

export async function awaitNetwork() {
  while ((await uni.getNetworkType()).networkType === 'none')
    await sleep(300)
}
