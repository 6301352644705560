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

/** The phone's push service. A browser answers as a phone without it: no notices come, and none are allowed. */
export const push = {
  isThere: Boolean(plugin),

  start: () => plugin?.initJPushService(),
  stop: () => plugin?.stopPush(),
  resume: () => plugin?.resumePush(),
  isStopped: () => new Promise<boolean>(done => plugin ? plugin.isPushStopped(({ code }) => done(code === 0)) : done(false)),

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
      done(false)
    else if (isIos())
      plugin.requestNotificationAuthorization(({ status }) => done(status > 1))
    else
      plugin.isNotificationEnabled(({ code }) => done(code === 1))
  }),
  askOnAndroid() {
    if (!isIos())
      plugin?.requestPermission()
  },
  openSettings: () => plugin?.openSettingsForNotification(),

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
