interface Options {
  id: string
  url: string
  /** Where it begins, in pixels from the top of the window; it reaches down to the bottom. */
  top: number
  /** Tells of the addresses that it goes to, of some more than once. Browsers tell only those of the client's own origin. */
  onNavigate: (address: string) => void
}

type PhonePage = Page.PageInstance & { $getAppWebview: () => PlusWebviewWebviewObject }

function openOnPhone({ id, url, top, onNavigate }: Options) {
  // An outside page gets neither the framework nor the phone's abilities.
  const style = { 'uni-app': 'none', 'plusrequire': 'none', 'top': `${top}px`, 'bottom': '0px' } as PlusWebviewWebviewStyles
  const child = plus.webview.create(url, id, style)
  // iPhones don't tell of every navigation as it starts.
  for (const event of ['loading', 'loaded'] as const)
    child.addEventListener(event, () => onNavigate(child.getURL()))
  const page = getCurrentPages().at(-1) as PhonePage
  page.$getAppWebview().append(child)
  return () => child.close('none')
}

function openInFrame({ id, url, top, onNavigate }: Options) {
  const frame = Object.assign(document.createElement('iframe'), { id, src: url })
  frame.style.cssText = `position: fixed; top: ${top}px; left: 0; width: 100%; height: calc(100% - ${top}px); border: 0; background: #fff`
  frame.addEventListener('load', () => frame.contentDocument && onNavigate(frame.contentDocument.URL))
  document.body.append(frame)
  return () => frame.remove()
}

/** Shows a web page over the page in front. Gives the function that closes it. */
export const openChildWebview = (options: Options): () => void => __PHONE__ ? openOnPhone(options) : openInFrame(options)
