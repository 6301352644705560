import { restart } from './runtime'
import { getSysInfo } from './systemInfo'

/** Only Android's host asks for the consent to the privacy policy itself, and can take it back. */
export const canWithdrawConsent = () => getSysInfo().platform === 'android'

/** The host takes over from here. A browser has none, and begins anew. */
export function handleWithdrawConsent() {
  if (!__PHONE__)
    return restart()
  const activity = plus.android.runtimeMainActivity()
  const helper = plus.android.importClass(`${plus.android.invoke(activity, 'getPackageName')}.PrivacyHelper`)
  if (!helper)
    throw new Error('The package has no PrivacyHelper')
  plus.android.invoke(helper, 'withdrawConsent', activity)
}
