import { openInFrame } from './childFrame'

export interface ChildOptions {
  id: string
  url: string
  /** Where it begins, in pixels from the top of the window. */
  top: number
  /** In pixels; without one it reaches down to the bottom. */
  height?: number
  /** A line that grows while a page loads, on Android. */
  hasProgress?: boolean
  /** Only with this do its pages get the phone's abilities, through which they reach the client. */
  isTrusted?: boolean
  /** The addresses that it goes to, some more than once. Browsers tell only those of the client's own origin. */
  onNavigate?: (address: string) => void
  onLoading?: () => void
  onRendering?: () => void
  onLoaded?: () => void
  onTitle?: (title: string) => void
  /** What its page posts, in browsers. On phones that arrives in the web view of the client's page. */
  onMessage?: (text: string, origin: string) => void
}

/** A web page over a page of the client. Once it is closed, it does nothing and knows nothing. */
export interface ChildWebview {
  /** Of the page that it shows now; empty when that can't be known. */
  address: () => string
  load: (url: string) => void
  canGoBack: () => Promise<boolean>
  goBack: () => void
  evaluate: (script: string) => void
  /** Addresses that match the expression aren't loaded but told, on phones. A second call replaces the first. */
  intercept: (pattern: string, listener: (address: string) => void) => void
  setHeight: (pixels: number) => void
  /** A frame has to make way for the pages that open above its own. */
  setVisible: (isVisible: boolean) => void
  close: () => void
}

type PhonePage = Page.PageInstance & { $getAppWebview: () => PlusWebviewWebviewObject }

const frontWebview = () => (getCurrentPages().at(-1) as PhonePage).$getAppWebview()

function openOnPhone({ id, url, top, height, hasProgress, isTrusted, ...listeners }: ChildOptions): ChildWebview {
  const style = {
    'uni-app': 'none',
    'plusrequire': isTrusted ? 'ahead' : 'none',
    'top': `${top}px`,
    'bottom': '0px',
    ...height && { height: `${height}px` },
    ...hasProgress && plus.os.name === 'Android' && { progress: { color: '#909399' } },
  } as PlusWebviewWebviewStyles
  let child: PlusWebviewWebviewObject | undefined = plus.webview.create(url, id, style)
  const address = () => child?.getURL() ?? ''

  // iPhones don't tell of every navigation as it starts.
  for (const event of ['loading', 'loaded'] as const)
    child.addEventListener(event, () => listeners.onNavigate?.(address()))
  child.addEventListener('loading', () => listeners.onLoading?.())
  // The published types lack this event.
  child.addEventListener('rendering' as 'loading', () => listeners.onRendering?.())
  child.addEventListener('loaded', () => listeners.onLoaded?.())
  child.addEventListener('titleUpdate', event => listeners.onTitle?.(String((event as { title?: string }).title ?? '')))
  frontWebview().append(child)

  return {
    address,
    load: url => child?.loadURL(url),
    canGoBack: () => new Promise(resolve => child ? child.canBack(({ canBack }) => resolve(Boolean(canBack))) : resolve(false)),
    goBack: () => child?.back(),
    evaluate: script => child?.evalJS(script),
    intercept: (match, listener) => child?.overrideUrlLoading({ mode: 'reject', match }, ({ url }) => listener(String(url))),
    setHeight: pixels => child?.setStyle({ height: `${pixels}px` }),
    setVisible: isVisible => isVisible && child?.show('none'),
    close() {
      try {
        child?.close('none')
      }
      catch (error) {
        console.error('The child web view did not close:', error)
      }
      child = undefined
    },
  }
}

/** Shows a web page over the page in front. */
export const openChildWebview = (options: ChildOptions): ChildWebview => __PHONE__ ? openOnPhone(options) : openInFrame(options)

/** The web view of the page in front, which holds the child. Browsers have none. */
export function getHostWebview() {
  const host = __PHONE__ ? frontWebview() : undefined
  return {
    id: host?.id ?? '',
    isOnTop: () => !host || plus.webview.getTopWebview().id === host.id,
    /** Whether a swipe from the edge closes the page. */
    setBackGesture: (isOn: boolean) => host?.setStyle({ popGesture: isOn ? 'close' : 'none' }),
  }
}

/** Has all web views of a phone give another name for themselves, until the answer is called. */
export function replaceUserAgent(userAgent: string): () => void {
  if (!__PHONE__)
    return () => {}
  const originalUserAgent = plus.navigator.getUserAgent()
  plus.navigator.setUserAgent(userAgent, false)
  return () => plus.navigator.setUserAgent(originalUserAgent, false)
}

/** Tells of the keyboard's height on Android, whose child web views don't make room for it, until the answer is called. */
export function onKeyboardHeight(listener: (pixels: number) => void): () => void {
  if (!__PHONE__ || plus.os.name !== 'Android')
    return () => {}
  const hear = ({ height }: { height: number }) => listener(height)
  uni.onKeyboardHeightChange(hear)
  return () => uni.offKeyboardHeightChange(hear)
}
