import type { ChildOptions, ChildWebview } from './childWebview'

interface NavigateEvent extends Event {
  navigationType: string
  formData: FormData | null
  destination: { url: string, sameDocument: boolean }
}

type FrameWindow = Window & { eval: (script: string) => unknown, navigation?: EventTarget }

/** The browser side of the child web view. Only a page of the client's own origin can be read, or given a script. */
export function openInFrame({ id, url, top, height, ...listeners }: ChildOptions): ChildWebview {
  const frame = Object.assign(document.createElement('iframe'), { id, src: url })
  frame.style.cssText = `position: fixed; top: ${top}px; left: 0; width: 100%; height: calc(100% - ${top}px); border: 0`

  const ownWindow = () => frame.contentDocument ? frame.contentWindow as FrameWindow : undefined
  const address = () => frame.contentDocument?.URL ?? ''
  const replace = (url: string) => frame.contentWindow?.location.replace(url)
  const setHeight = (pixels: number) => frame.style.height = `${pixels}px`

  /** A frame's steps would count in the history of the client's pages, so it keeps them here. */
  const trail: string[] = []
  function load(url: string) {
    trail.push(address())
    replace(url)
  }

  function keepOutOfHistory(event: Event) {
    const { navigationType, formData, destination } = event as NavigateEvent
    if (navigationType !== 'push' || formData || destination.sameDocument || !event.cancelable)
      return
    event.preventDefault()
    setTimeout(load, 0, destination.url)
  }

  function loaded() {
    const page = frame.contentDocument
    // Until now, what is beneath tells that the page is on its way.
    frame.style.background = '#fff'
    listeners.onLoading?.()
    listeners.onLoaded?.()
    if (!page)
      return
    const tellTitle = () => listeners.onTitle?.(page.title)
    tellTitle()
    new MutationObserver(tellTitle).observe(page.querySelector('title') ?? page.head, { childList: true })
    ownWindow()?.navigation?.addEventListener('navigate', keepOutOfHistory)
    listeners.onNavigate?.(page.URL)
  }

  function hear({ source, origin, data }: MessageEvent) {
    if (source && source === frame.contentWindow && typeof data === 'string')
      listeners.onMessage?.(data, origin)
  }

  if (height)
    setHeight(height)
  frame.addEventListener('load', loaded)
  window.addEventListener('message', hear)
  document.body.append(frame)

  return {
    address,
    load,
    canGoBack: async () => frame.isConnected && trail.length > 0,
    goBack: () => replace(trail.pop() || url),
    evaluate: script => ownWindow()?.eval(script),
    intercept() {},
    setHeight,
    setVisible: isVisible => frame.hidden = !isVisible,
    close() {
      window.removeEventListener('message', hear)
      frame.remove()
    },
  }
}
