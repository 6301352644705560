import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { nativePlugin } from './plugin'
import { isIos } from './systemInfo'

/** What the phone tells of a notice; `extras` is what the service sent along. */
export interface NoticeEvent {
  notificationEventType?: string
  extras?: { data?: unknown }
}

type Ask<Answer> = (done: (answer: Answer) => void) => void

interface Plugin {
  setSmartPushEnable: (options: { enable: boolean }) => void
  initJPushService: () => void
  setBadge: (options: { badge: number }) => void
  getRegistrationID: Ask<{ registerID?: string }>
  addNotificationListener: Ask<NoticeEvent>
  addLocalNotificationListener: Ask<NoticeEvent>
  openSettingsForNotification: () => void
  requestNotificationAuthorization: Ask<{ status: number }>
  isNotificationEnabled: Ask<{ code: number }>
  requestPermission: () => void
  isPushStopped: Ask<{ code: number }>
  stopPush: () => void
  resumePush: () => void
}

const plugin = nativePlugin<Plugin>('JG-JPush')

/** A browser has a permission for notices too, unless it is embedded or the page isn't secure. */
const hasBrowserNotices = () => !__PHONE__ && typeof Notification !== 'undefined'

const isAllowedInBrowser = async () => hasBrowserNotices()
  && await navigator.permissions.query({ name: 'notifications' }).then(({ state }) => state === 'granted', () => false)

/** The phone's push service. In a browser no notices come, but they can be allowed and stopped as on a phone. */
export const push = {
  isThere: Boolean(plugin),

  start: () => plugin?.initJPushService(),
  stop: () => plugin ? plugin.stopPush() : safeSetStorageSync('pushStopped', true),
  resume: () => plugin ? plugin.resumePush() : safeSetStorageSync('pushStopped', false),
  isStopped: () => new Promise<boolean>(done => plugin ? plugin.isPushStopped(({ code }) => done(code === 0)) : done(getStorageSync('pushStopped') === true)),

  /** Android only: the service then no longer decides by itself when to rest. */
  switchSmartPushOff: () => plugin?.setSmartPushEnable({ enable: false }),

  /** What the push service knows this installation by; it takes some seconds after the start. */
  registrationId: () => new Promise<string>(done => plugin ? plugin.getRegistrationID(({ registerID }) => done(registerID ?? '')) : done('')),

  onNotice(listener: (event: NoticeEvent) => void) {
    plugin?.addNotificationListener(listener)
    plugin?.addLocalNotificationListener(listener)
  },

  /** Whether the phone shows the client's notices. iOS asks the user when he hasn't decided yet. */
  isAllowed: () => new Promise<boolean>((done) => {
    if (!plugin)
      done(isAllowedInBrowser())
    else if (isIos())
      plugin.requestNotificationAuthorization(({ status }) => done(status > 1))
    else
      plugin.isNotificationEnabled(({ code }) => done(code === 1))
  }),
  askOnAndroid() {
    if (!isIos())
      plugin?.requestPermission()
  },
  /** Tells whether the user has allowed them on the spot, as only a browser lets him. */
  async openSettings(): Promise<boolean> {
    plugin?.openSettingsForNotification()
    return hasBrowserNotices() && await Notification.requestPermission() === 'granted'
  },

  /** The number on the client's icon, which not every phone has. */
  setBadge(count: number) {
    for (const set of [() => plugin?.setBadge({ badge: count }), () => __PHONE__ && plus.runtime.setBadgeNumber(count)]) {
      try {
        set()
      }
      catch {}
    }
  },
}
