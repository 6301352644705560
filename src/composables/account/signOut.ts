import { getLogout } from '@/api/login'
import { homePage } from '@/config/pages'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'
import { forgetRecords } from '@/tracking/records/owner'
import { pushDeviceID } from '../device/pushNotice'
import { whileLoading } from '../loading/whileLoading'
import { uigo } from '../navigation/uigo'

/** Ends the login at the service and here. When the service can't be told, it rejects and the user stays logged in. */
export async function endLogin() {
  await pushDeviceID()
  if (!useApp().isLogin)
    return
  await getLogout()
  useApp().LOGOUT()
  forgetRecords()
}

/** The same, and closes all pages with what they showed of the user. */
export async function signOut() {
  await whileLoading(endLogin)
  uigo({ type: 'noBackGo', path: homePage })
  useApp().formerUid = null
  useSearch().SET_VALUE('')
}
