import { config } from '@/config/build'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { onAppStart } from '@/platform/mobileInfo'
import { request } from '@/request'
import { tradeDialogButtons } from './patches/dialogs'
import { sendMissingPagesHome } from './patches/missingPages'
import { addReplaceAll } from './patches/replaceAll'
// Settles, by being loaded, which hosts this run talks to.
import '@/config/configs'

/** Who looks into storage finds there what this build is. */
function tellBuild() {
  if (!getStorageSync('Zorvik_appPlatform_r'))
    safeSetStorageSync('Zorvik_appPlatform', config.appPlatform)
  safeSetStorageSync('Zorvik_appVersion', config.appVersion)
  safeSetStorageSync('adProType', config.adProType)
}

/** What has to be in place before the app is created, in this order. */
export function prepare() {
  addReplaceAll()
  sendMissingPagesHome()
  if (__PHONE__ && plus.os.name === 'Android')
    tradeDialogButtons(plus.nativeUI)
  tellBuild()
  onAppStart()
  request.init()
}
