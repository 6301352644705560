import type { ChildWebview } from '@/platform/childWebview'
import { onBackPress, onHide, onReady, onShow } from '@dcloudio/uni-app'
import { onUnmounted, ref } from 'vue'
import { buildHostOpenFunUrl, takeHostLoginReopen } from '@/composables/account/hostLogin'
import { uigo } from '@/composables/navigation/uigo'
import { getHostWebview, onKeyboardHeight, openChildWebview, replaceUserAgent } from '@/platform/childWebview'
import { isIos } from '@/platform/systemInfo'
import { useApp } from '@/store/app'
import { isBridgeAllowed, leadsOut, withNextPageEncoded } from './addresses'
import { connectBridge } from './bridge'
import { setupHistoryBackListener } from './historyBack'
import { addCacheLog } from './loadLog'
import { usePaymentReturns } from './paymentReturns'
import { useTitle } from './title'

export type BrowserQuery = Partial<Record<'url' | 'isEncode' | 'showNavbar' | 'showProBar' | 'title' | 'lockTitle' | 'isAppUseSafeAreaBottom' | 'isPc' | 'action', string>>

const desktopUserAgent = 'Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120.0.0.0 Safari/537.36 Html5Plus/1.0.0'

const isOn = (value?: string) => value === undefined || Number(value) === 1

/** Where the web page lies. A frame finds its height by itself, and iPhones leave a gap unless it is a little too high. */
function getWebviewStyle({ showNavbar, showProBar, isAppUseSafeAreaBottom }: BrowserQuery) {
  const { navbar, system, safeBottom } = useApp().window
  const top = isOn(showNavbar) ? navbar.heightPx : 0
  const height = Math.ceil(system.screenHeight - top - (isAppUseSafeAreaBottom ? safeBottom : 0)) + (isIos() ? 2 : 0)
  return { top, height: __PHONE__ ? height : 0, hasProgress: isOn(showProBar) }
}

/** One visit of a web address, from the moment that its page is ready until it is left. Without an address there is only the bar. */
export function useBrowser(opened: string, query: BrowserQuery) {
  const url = withNextPageEncoded(opened)
  // Any link can open this page, and a stranger's page isn't named in our words.
  const { title, setTitle } = useTitle(isBridgeAllowed(url) ? query : {})
  const returns = usePaymentReturns(query.action)
  const style = getWebviewStyle(query)
  const isLoading = ref(true)
  const isShowCloseBtn = ref(false)

  let webview: ChildWebview | undefined
  let bridge: ReturnType<typeof connectBridge> | undefined
  let isHidden = false

  const cleanUps: (() => void)[] = []
  function after(delay: number, action: () => void) {
    const timer = setTimeout(action, delay)
    cleanUps.push(() => clearTimeout(timer))
  }

  /** Nothing tells for sure when a page begins to listen. */
  function repeat(times: number, pause: number, action: () => void) {
    for (let turn = 1; turn <= times; turn++)
      after(turn * pause, action)
  }

  const closePageBack = () => uigo('goback')

  async function backClick() {
    if (await webview?.canGoBack())
      webview?.goBack()
    else
      closePageBack()
  }

  function setWebviewShow() {
    isLoading.value = false
    webview?.setVisible(!isHidden)
    // An iPhone lays the page out properly only once its height has changed.
    if (__PHONE__ && isIos())
      [300, 800].forEach(delay => after(delay, () => webview?.setHeight(style.height - 1)))
  }

  /** While the web page has a history, the swipe from the edge is its own. */
  function watchHistory(child: ChildWebview, setBackGesture: (isOn: boolean) => void) {
    let isCanBack = false
    const timer = setInterval(async () => {
      const canGoBack = await child.canGoBack()
      if (canGoBack === isCanBack)
        return
      isCanBack = canGoBack
      isShowCloseBtn.value = true
      setBackGesture(!canGoBack)
    }, 500)
    setBackGesture(true)
    return () => clearInterval(timer)
  }

  function open() {
    if (query.isPc === 'true')
      cleanUps.push(replaceUserAgent(desktopUserAgent))
    const host = getHostWebview()
    const isTrusted = isBridgeAllowed(url) && !leadsOut(url, query)
    const child = openChildWebview({
      id: 'webviewId',
      url,
      isTrusted,
      ...style,
      onLoading() {
        inject()
        returns.check('loading', child.address())
      },
      onRendering: inject,
      onLoaded() {
        setWebviewShow()
        addCacheLog(child.address(), title.value)
        returns.handleOrderPayStatusPageBack(child.address())
      },
      onTitle(pageTitle) {
        if (isLoading.value)
          setWebviewShow()
        setTitle(pageTitle)
        returns.check('title', child.address())
      },
      onMessage: (text, origin) => bridge?.receive(text, origin),
    })
    const injectHistoryBackHook = setupHistoryBackListener(child, { url, isAndroid: __PHONE__ && !isIos(), isOnTop: host.isOnTop, close: closePageBack })
    function inject() {
      bridge?.inject()
      injectHistoryBackHook()
    }

    webview = child
    bridge = connectBridge(child, { host, isTrusted, pageMethods: { url, setTitle, backClick, closePageBack } })
    returns.intercept(child)
    inject()
    repeat(10, 500, inject)
    cleanUps.push(onKeyboardHeight(keyboard => child.setHeight(style.height - keyboard)), watchHistory(child, host.setBackGesture), child.close)
  }

  /** A web page that sent the user to log in is loaded again, with the login. */
  function reopenForHostLogin(backAddress: string) {
    const door = buildHostOpenFunUrl(backAddress)
    if (!webview || !isBridgeAllowed(door))
      return
    webview.load(door)
    repeat(20, 250, () => bridge?.inject())
  }

  onReady(() => url && after(100, open))
  onShow(() => {
    isHidden = false
    webview?.setVisible(true)
    reopenForHostLogin(takeHostLoginReopen())
  })
  onHide(() => {
    isHidden = true
    webview?.setVisible(false)
  })
  onBackPress(({ from }) => {
    if (from === 'backbutton')
      backClick()
    return from === 'backbutton'
  })
  onUnmounted(() => cleanUps.forEach(cleanUp => cleanUp()))

  return { title, isLoading, isShowCloseBtn, backClick, closePageBack, handleH5Msg: (text: string) => bridge?.receive(text) }
}
