import type { TextKey } from '@/locale'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'

/** Whether there is a network; `message` is shown when there is none. */
export async function isNetwork(message?: TextKey): Promise<boolean> {
  const { networkType } = await uni.getNetworkType()
  const isThere = networkType !== 'none'
  if (!isThere && message)
    tw($t(message))
  return isThere
}
