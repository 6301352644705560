import { getStorageSync } from '@/config/storage'
import { quit, restart } from './runtime'
import { getSysInfo, isIos } from './systemInfo'

/** On iPhones the runtime collects nothing, and doesn't ask about tracking, before it hears of the consent. Android's asked for it itself. */
export function tellConsent() {
  if (__PHONE__ && isIos() && getStorageSync('appPrivacyDialogShow') === 'yes')
    plus.runtime.agreePrivacy()
}

/** Only Android's host asks for the consent to the privacy policy itself, and can take it back. */
export const canWithdrawConsent = () => getSysInfo().platform === 'android'

/** A host project of one's own may bring a helper that withdraws the consent and takes over from there. Tells whether there is one. */
function withdrawByHelper(): boolean {
  try {
    const activity = plus.android.runtimeMainActivity()
    const helper = plus.android.importClass(`${plus.android.invoke(activity, 'getPackageName')}.PrivacyHelper`)
    if (helper)
      plus.android.invoke(helper, 'withdrawConsent', activity)
    return Boolean(helper)
  }
  catch {
    return false
  }
}

/** Without a helper the client ends, and the runtime asks anew at the next start. A browser has neither, and begins anew. */
export function handleWithdrawConsent() {
  if (!__PHONE__)
    return restart()
  if (withdrawByHelper())
    return
  plus.runtime.disagreePrivacy()
  quit()
}
