/*
 * Gathers the steps that `start.ts` gives by name. `steps.ts` loads this module on demand, after
 * the first picture or five seconds at the latest, and looks each step up by its export name. It
 * imports only the type statically, which checks those names without loading anything early, so an
 * export and its name in `start.ts` have to change together.
 */
import { pushNotice } from '@/composables/device/pushNotice'
import { removeStorageSync } from '@/config/storage'
import * as marketing from '@/platform/marketing'
import { checkIsYybPc } from '@/platform/native'
import * as recording from '@/platform/recording'
import { loopWaitIOSPrivacy } from '@/platform/waits'
import { adAttribution } from '@/tracking/advertising/adAttribution'

// The steps of starting, coming back and leaving that the first picture doesn't need, by the names in `start.ts`.
export { reportInstallationOnce, takeAdvertisement } from './arrival'
export { followExchangeRate } from './exchangeRate'
export { reportHuaweiEnvironment } from './huawei'
export { loadForwardingCountries, loadSharedState } from './loading'
export { takeOverOldStorage } from './oldStorage'
export { checkTemporaryLogin } from './temporaryLogin'
export { checkUserArea } from '@/api/user'
export { clipBoardAnalysis } from '@/features/search/clipboard/clipBoardAnalysis'
export { tellConsent } from '@/platform/consent'
export { dressIsland } from '@/platform/dynamicIsland'
export { IDFAinit } from '@/platform/idfa'
export { reportWaiting } from '@/tracking/chains/queue'

/**
 * `attempt` hands every step the launch options; wrappers like this one drop them and keep the
 * method called on its own object.
 */
export const clearBadge = () => pushNotice.setBadge(0)
export const startNotices = () => pushNotice.init()
/**
 * The promise is returned so that a failure of the wait or of the recording reaches `attempt`,
 * which reports it.
 */
export const startRecording = () => loopWaitIOSPrivacy().then(recording.startRecording)
export const startMarketing = () => loopWaitIOSPrivacy().then(marketing.startMarketing)
export const startAttribution = () => adAttribution.init()
export const resumeAttribution = () => adAttribution.resume()
export const askForPcRuntime = () => checkIsYybPc()
export const forgetCardPayment = () => removeStorageSync('cardPayData')
