import { logOff } from '@/api/personalData'
import { whileLoading } from '@/composables/loading/whileLoading'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { forgetRecords } from '@/tracking/records/owner'

/** Asks the service to delete the account, and logs out as soon as it has accepted. Rejects when it hasn't. */
export async function deleteAccount() {
  await whileLoading(logOff)
  useApp().LOGOUT()
  forgetRecords()
  tw($t('appSetting.daSuccess'))
}
