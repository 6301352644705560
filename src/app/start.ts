import { watch } from 'vue'
import { askWithReason } from '@/composables/device/permission'
import { retryAll } from '@/composables/loading/retry'
import { syncSiteValueFromUrl } from '@/composables/navigation/currentSite'
import { onUigo } from '@/composables/navigation/uigo'
import { config } from '@/config/build'
import { getAppPlatform, getStore } from '@/config/configs'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { languageName } from '@/locale'
import { closeDialogsOnBack } from '@/platform/frameworkDialogs'
import { onAppStart, tryGetIMEI } from '@/platform/mobileInfo'
import { keepUpright } from '@/platform/runtime'
import { request } from '@/request'
import { originChannel } from '@/request/restore'
import { connectSharedState } from '@/request/sharedState'
import { useApp } from '@/store/app'
import { checkLanguageUpdate } from '@/store/language'
import { stat } from '@/tracking/statistics'
import { keepSecret } from '@/utils/mask'
import { checkTextsNowAndThen, rememberLeaving, restartAfterLongAbsence } from './absence'
import { leaveExchangeRate } from './exchangeRate'
import { reportHide, reportLaunch, reportShow } from './lifeReports'
import { closeLaunchScreenInTime, forgetCartSelection, loadSites } from './opening'
import { tradeDialogButtons } from './patches/dialogs'
import { forgiveDoubleTaps } from './patches/doubleTaps'
import { sendMissingPagesHome } from './patches/missingPages'
import { measureUpright } from './patches/uprightScreen'
import { inOrder } from './steps'

/** Who looks into storage finds there what this build is. */
function tellBuild() {
  if (!getStorageSync('Zorvik_appPlatform_r'))
    safeSetStorageSync('Zorvik_appPlatform', config.appPlatform)
  safeSetStorageSync('Zorvik_appVersion', config.appVersion)
  if (!getStorageSync('adProType_r'))
    safeSetStorageSync('adProType', config.adProType)
  safeSetStorageSync('origin_channel', originChannel())
}

/** The same for the language. Pages outside the client's own context look into the phone's storage. */
function tellLanguage() {
  safeSetStorageSync('Zorvik_language_name', languageName)
  safeSetStorageSync('lang', languageName)
  if (__PHONE__)
    plus.storage.setItem('plusWebviewLang', languageName)
}

/** What has to be in place before the app is created, in this order. */
export function prepare() {
  sendMissingPagesHome()
  forgiveDoubleTaps()
  closeDialogsOnBack()
  if (__PHONE__)
    measureUpright(plus.screen)
  if (__PHONE__ && plus.os.name === 'Android')
    tradeDialogButtons(plus.nativeUI)
  tellBuild()
  tellLanguage()
  onAppStart()
  stat.statSDKInit({ projectKey: 'Brisoma', channel: getAppPlatform(), releaseNotes: getStore() })
  request.init()
}

/** Tells the shared state what happens below it; the stores have to be there. */
export function connect() {
  const app = useApp()
  watch(() => app.token, keepSecret, { immediate: true, flush: 'sync' })
  watch(() => app.token, token => token && tryGetIMEI(() => askWithReason('phone')))
  connectSharedState({
    isLoggedIn: () => app.isLogin,
    restoreLogin(token, user) {
      app.UPDATE_LOGIN(token)
      if (user)
        app.UPDATE_USERINFO(user)
    },
    logout: app.LOGOUT,
  })
  onUigo(syncSiteValueFromUrl)
  // On its side an iPhone has no status bar.
  if (__PHONE__)
    uni.onWindowResize(({ size }) => app.isUpright ||= size.windowWidth < size.windowHeight)
  uni.onNetworkStatusChange(({ isConnected }) => isConnected && retryAll())
}

/** The client was opened. */
export const launch = inOrder<App.LaunchShowOption>([
  forgetCartSelection,
  keepUpright,
  reportLaunch,
  loadSites,
  closeLaunchScreenInTime,
  checkLanguageUpdate,
  'dressIsland',
  'loadSharedState',
  'takeAdvertisement',
  'tellConsent',
  'startNotices',
  'startRecording',
  'startMarketing',
  'startAttribution',
  'IDFAinit',
  'loadForwardingCountries',
  'reportInstallationOnce',
  'checkUserArea',
  'reportHuaweiEnvironment',
  'askForPcRuntime',
  'forgetCardPayment',
  'takeOverOldStorage',
])

/** It came to the front, also right after its launch. */
export const show = inOrder([
  reportShow,
  restartAfterLongAbsence,
  'clearBadge',
  'followExchangeRate',
  checkTextsNowAndThen,
  'clipBoardAnalysis',
  'checkTemporaryLogin',
  'resumeAttribution',
])

/** It went to the background. */
export const hide = inOrder([
  reportHide,
  'reportWaiting',
  rememberLeaving,
  leaveExchangeRate,
])
