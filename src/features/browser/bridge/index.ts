import type { AppInfo } from './scripts'
import type { ChildWebview, getHostWebview } from '@/platform/childWebview'
import { getAppPlatform } from '@/config/configs'
import { getStorageSync } from '@/config/storage'
import { languageName } from '@/locale'
import { getSysInfo } from '@/platform/systemInfo'
import { useApp } from '@/store/app'
import { bridgeOrigins, isBridgeAllowed, originOf } from '../addresses'
import { createBridge } from './appSide'
import { appH5HooksInit, createWebviewEvent } from './operations'
import { jsFunCode, messageScript, onlyAt } from './scripts'

const isDebug = () => getStorageSync('isShowDevBubble') === 'yes'

const appInfo = (appWebviewId: string): AppInfo => ({
  appVersion: Number(getStorageSync('Zorvik_appVersion')) || 0,
  appPlatform: getAppPlatform(),
  appChannel: '',
  languageName,
  appWebviewId,
  userInfo: JSON.stringify(useApp().userInfo ?? {}),
  token: useApp().token || '',
  statusbarHeight: getSysInfo().statusBarHeight ?? 0,
})

interface Options {
  host: ReturnType<typeof getHostWebview>
  /** The web view's pages have the phone's abilities. */
  isTrusted: boolean
  /** What the scripts of web pages can call. */
  pageMethods: object
}

/** Joins the pages of a web view to the client. Nothing passes, in either direction, while it shows a stranger's page. */
export function connectBridge(child: ChildWebview, { host, isTrusted, pageMethods }: Options) {
  function evaluate(script: () => string) {
    const address = child.address()
    if (isBridgeAllowed(address))
      child.evaluate(onlyAt(originOf(address), script()))
  }

  const page = { ...pageMethods, webview: child }
  const bridge = createBridge(message => evaluate(() => messageScript(message)), createWebviewEvent(() => page))
  Object.assign(page, bridge)
  appH5HooksInit(bridge, () => host.setBackGesture(false))

  return {
    inject: () => evaluate(() => jsFunCode(appInfo(host.id), isDebug(), isTrusted ? bridgeOrigins() : undefined)),
    /** Browsers also tell from which origin a message came. */
    receive(text: string, sender = child.address()) {
      if (!isBridgeAllowed(sender) || !isBridgeAllowed(child.address()))
        return
      try {
        bridge.handleH5Msg(text)
      }
      catch (error) {
        console.error('[hybrid] decode h5 msg err:', error)
        if (isDebug())
          uni.showModal({ title: 'decode h5 msg err', content: (error as Error).message || '未知原因' })
      }
    },
  }
}
