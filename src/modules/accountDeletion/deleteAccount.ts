import { logOff } from '@/api/personalData'
import { isNetwork } from '@/composables/device/network'
import { whileLoading } from '@/composables/loading/whileLoading'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { forgetRecords } from '@/tracking/records/owner'

/** Asks the service to delete the account, and logs out as soon as it has accepted. False without a network; a refusal rejects. */
export async function deleteAccount(): Promise<boolean> {
  if (!await isNetwork('common.networkErrorTips'))
    return false
  await whileLoading(logOff)
  useApp().LOGOUT()
  forgetRecords()
  tw($t('appSetting.daSuccess'))
  return true
}
