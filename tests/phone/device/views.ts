import type { Browser, Page } from '@playwright/test'
import type { Callback, Engine } from './engine'
import type { Model } from './model'
import { pathToFileURL } from 'node:url'

interface Options {
  engine: Engine
  model: Model
  folder: string
  host: string
  /** Without one, nothing is drawn, and what a screen asks of its view, such as a size, is never answered. */
  browser?: Browser
  /** Takes the JSON that a view posts to the logic. */
  onMessage: (json: string) => void
}

/** The little of the native runtime that a view sees. */
const viewRuntime = (id: string, folder: string, { system, version, width, height, scale, insets }: Model) => `{
  const nothing = () => {}
  /** A native player, which is drawn only while it fills the screen: as a button that leaves it. */
  function createVideoPlayer(_id, { src }) {
    const screen = Object.assign(document.createElement('button'), { textContent: src, style: 'position: fixed; inset: 0; z-index: 99999' })
    let tell = nothing
    function fill(fullScreen) {
      fullScreen ? document.body.append(screen) : screen.remove()
      tell({ detail: { fullScreen } })
    }
    screen.onclick = () => fill(false)
    const played = { addEventListener: (name, listener) => name === 'fullscreenchange' && (tell = listener), requestFullScreen: () => fill(true), close: () => screen.remove() }
    return new Proxy(played, { get: (_, name) => played[name] ?? nothing })
  }
  const getSafeAreaInsets = () => (${JSON.stringify(insets)})
  const view = { id: '${id}', getSafeAreaInsets, getStyle: () => ({}), setStyle: nothing, append: nothing, addEventListener: nothing, setSoftinputTemporary: nothing }
  window.plus = {
    os: { name: '${system}', version: '${version}' },
    screen: { scale: ${scale}, getCurrentSize: () => ({ resolutionWidth: ${width}, resolutionHeight: ${height} }) },
    key: { showSoftKeybord: nothing },
    io: { convertLocalFileSystemURL: path => path.replace(/^_www/, ${JSON.stringify(folder)}) },
    video: { createVideoPlayer },
    navigator: { getSafeAreaInsets, isImmersedStatusbar: () => true, getStatusbarHeight: () => ${insets.top}, getUIStyle: () => 'light' },
    webview: { currentWebview: () => view, postMessageToUniNView: message => postToLogic(JSON.stringify(message)) },
  }
}`

const nothing = () => {}

/** Milliseconds until the logic hears of a swiper's moves: while pages are drawn, phones are that busy. */
const swiperDelay = 300
const tellsOfSwiper = (json: string) => /"currentItemId"|"type":"onTransition"/.test(json)

/** The phone's web views: each page of the client has its own, here a tab of the browser. */
export async function createViews({ engine, model, folder, host, browser, onMessage }: Options) {
  const { width, height, scale } = model
  // Drawn upright from the beginning.
  const viewport = { width: Math.min(width, height), height: Math.max(width, height) }
  const context = await browser?.newContext({ viewport, deviceScaleFactor: scale, isMobile: true, hasTouch: true, locale: 'zh-CN' })
  await context?.route(url => url.protocol !== 'file:' && url.origin !== host, route => route.abort())
  await context?.exposeFunction('postToLogic', post)

  const views = new Map<string, { id: string, tab: Promise<Page | undefined> }>()
  const resized: Callback[] = []
  let steps = 0
  /** What the logic has told its views so far. */
  const sent = { messages: 0, bytes: 0 }
  let isClosed = false

  function post(json: string) {
    if (!tellsOfSwiper(json))
      return onMessage(json)
    steps++
    setTimeout(() => {
      steps--
      onMessage(json)
    }, swiperDelay)
  }

  const announce = (pageId: string) => onMessage(JSON.stringify({ type: 'subscribeHandler', args: { type: 'onWebviewReady', data: {}, pageId } }))

  async function openTab(id: string) {
    if (!context)
      return void setImmediate(announce, id)
    const page = await context.newPage()
    page.on('pageerror', error => engine.fail('in a view', error))
    await page.addInitScript(viewRuntime(id, folder, model))
    await page.goto(pathToFileURL(`${folder}/__uniappview.html`).href)
    return page
  }

  function create(id: string) {
    let style = {}
    let queue = Promise.resolve()
    const tab = openTab(id).catch(fail)

    /** A view does what it is told in that order, once it has loaded. */
    function enqueue(step: (page: Page) => Promise<unknown>) {
      steps++
      queue = queue.then(() => tab).then(page => page && step(page)).catch(fail).then(() => void steps--)
    }

    const view = {
      id,
      tab,
      children: () => [],
      getStyle: () => style,
      setStyle: (changes: object) => style = { ...style, ...changes },
      getSafeAreaInsets: () => model.insets,
      evalJS(code: string) {
        sent.messages++
        sent.bytes += code.length
        enqueue(page => page.evaluate(`void (${code})`).catch(error => fail(error, code)))
      },
      show: (_animation: string, _duration: number, shown?: Callback) => shown && setImmediate(engine.call, shown),
      close() {
        views.delete(id)
        enqueue(page => page.close())
      },
      append: nothing,
      hide: nothing,
      addEventListener: (name: string, listener: Callback) => name === 'resize' && resized.push(listener),
      removeEventListener: nothing,
      setPullToRefresh: nothing,
      beginPullToRefresh: nothing,
      endPullToRefresh: nothing,
    }
    views.set(id, view)
    return view
  }

  function fail(error: Error, order = ''): undefined {
    if (!isClosed)
      engine.fail(`in a view ${order.slice(0, 400)}`, error.message)
  }

  return {
    create,
    announce,
    /** Tells that the phone was turned. */
    resize: () => resized.forEach(listener => engine.call(listener, { width: model.width, height: model.height })),
    sent,
    byId: (id: string) => views.get(id),
    top: () => [...views.values()].at(-1),
    /** A view has something to do, or to tell. */
    isBusy: () => steps > 0,
    async close() {
      isClosed = true
      await context?.close()
    },
  }
}

export type Views = Awaited<ReturnType<typeof createViews>>
