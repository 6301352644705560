import { tradeDialogButtons } from './patches/dialogs'
import { sendMissingPagesHome } from './patches/missingPages'
import { addReplaceAll } from './patches/replaceAll'
// Settles, by being loaded, which hosts this run talks to.
import '@/config/configs'

/** What has to be in place before the app is created, in this order. */
export function prepare() {
  addReplaceAll()
  sendMissingPagesHome()
  if (__PHONE__ && plus.os.name === 'Android')
    tradeDialogButtons(plus.nativeUI)
}
