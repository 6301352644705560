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

/** Opens an address in place of all pages, so that none is left with what it showed of the user. */
export function closeUserPages(path: string) {
  uigo({ type: 'noBackGo', path })
  useApp().formerUid = null
}

/** Ends the login, and begins anew at the home page. */
export async function signOut() {
  await whileLoading(endLogin)
  closeUserPages(homePage)
  useSearch().SET_VALUE('')
}
