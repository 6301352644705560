import type { NoticeEvent } from '@/platform/push'
import { pushDevice } from '@/api/notices'
import { getAppPlatform } from '@/config/configs'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { openedByNotice } from '@/domain/links/pushedNotice'
import { push } from '@/platform/push'
import { isIos } from '@/platform/systemInfo'
import { awaitNetwork, loopWaitIOSPrivacy } from '@/platform/waits'
import { useApp } from '@/store/app'
import { useNotice } from '@/store/notice'
import { sleep } from '@/utils/sleep'
import { uigo } from '../navigation/uigo'
import { goWebView } from '../navigation/webPages'

/** How often the client looks whether it may show notices. */
const pushCheckLimit = 48 * 3600_000

/** Has notices for this phone reach the user who is logged in; after each login, too. */
export async function pushDeviceID() {
  const id = getStorageSync('pushRegisterID')
  if (id && useApp().uid)
    await pushDevice(id, getAppPlatform()).catch(() => {})
}

async function register() {
  const id = await push.registrationId()
  if (!id)
    return
  safeSetStorageSync('pushRegisterID', id)
  await pushDeviceID()
}

function onPushClick({ extras }: NoticeEvent) {
  const opened = openedByNotice(extras?.data)
  if (!opened)
    return
  if ('page' in opened)
    uigo(opened.page)
  else
    goWebView(opened.link)
}

/** Notices on the phone: whether they come, and what a tap on one opens. */
export const pushNotice = {
  /** Once in a run; goes on by itself when the privacy terms are accepted and there is a network. */
  async init() {
    if (!push.isThere)
      return
    await loopWaitIOSPrivacy()
    await awaitNetwork()
    if (!isIos()) {
      push.switchSmartPushOff()
      await sleep(1000)
    }
    push.start()
    push.setBadge(0)
    setTimeout(register, 5000)
    push.onNotice((event) => {
      if (event.notificationEventType !== 'notificationOpened')
        return
      onPushClick(event)
      push.setBadge(0)
    })
    await pushNotice.checkIsShowAuthDialog()
  },

  /** Now and then, but never at the first start, finds out whether the user is to be asked to allow notices. */
  async checkIsShowAuthDialog() {
    if (getStorageSync('push_firstStartYes') !== 'yes') {
      safeSetStorageSync('push_firstStartYes', 'yes')
      return
    }
    const now = Date.now()
    if (Number(getStorageSync('pushLastCheckTime')) + pushCheckLimit > now)
      return
    safeSetStorageSync('pushLastCheckTime', now)
    await pushNotice.checkAuth().then(
      () => useNotice().setData({ status: true }),
      () => useNotice().setData({ status: false, isShowAuthDialog: true }),
    )
  },

  isNotifyEnabled: push.isAllowed,

  /** Rejects when the phone shows no notices of the client; the system then has asked the user, if it does that. */
  async checkAuth() {
    if (await push.isAllowed())
      return
    push.askOnAndroid()
    throw new Error('The phone shows no notices of the client')
  },

  /** Has the user allow notices, if need be in the settings of the phone. */
  goAuth: (onAllowed = () => {}) => pushNotice.checkAuth().then(onAllowed, push.openSettings),
  openSysSetting: push.openSettings,

  /** Rejects while notices are delivered. */
  async isPushStopped() {
    if (!await push.isStopped())
      throw new Error('Notices are delivered')
  },
  stopPush: push.stop,
  resumePush: push.resume,
  setBadge: push.setBadge,
}
