/*
 * Puts the native objects that the client's logic expects into the engine's globals, which has to
 * happen before the package's scripts run. Calls that matter are played with state held here, such
 * as storage, clipboard and listeners, or passed on to the views and the network. Other methods of
 * the lenient objects only leave a note in a list. The same state is returned, so a test sees what
 * the client did and can fire native events at it.
 */
import type { Callback, Engine } from './engine'
import type { Model } from './model'
import type { Views } from './views'
import { readFileSync } from 'node:fs'
import { createNativeUI } from './nativeUI'

interface Options {
  engine: Engine
  model: Model
  folder: string
  views: Views
  stream: object
  stored: Record<string, string>
  /** The client wants the phone upright. */
  turn: () => void
}

/** What is only in the package when the manifest names its module. */
const optional = { camera: 'Camera', gallery: 'Camera', geolocation: 'Geolocation', oauth: 'OAuth', payment: 'Payment', push: 'Push', share: 'Share' }

/** The native side as the client's logic sees it: a phone without plugins, where all that isn't played here does nothing. */
export function createShell({ engine, model, folder, views, stream, stored, turn }: Options) {
  // These stay the same when the phone is turned. Size and insets change then, so the methods
  // below read them from the model at each call.
  const { system, version, scale } = model
  const storage = new Map(Object.entries(stored))
  const clipboard = { text: '' }
  const nativeCalls: string[] = []
  const listeners = new Map<string, Callback[]>()
  const { nativeUI, toasts, dialogs } = createNativeUI(engine)

  // Each addition makes a new array, so a listener added while an event is being fired isn't
  // called for that event.
  const addEventListener = (name: string, listener: Callback) => void listeners.set(name, [...listeners.get(name) ?? [], listener])
  const fire = (name: string, event?: unknown) => listeners.get(name)?.forEach(listener => engine.call(listener, event))

  /** Has every method; those that aren't `played` are only noted. */
  const lenient = (name: string, played: object = {}): object => new Proxy(played, {
    // A noted method under "then" would make an awaited object look like a promise that never
    // settles, and one under "toJSON" would make it serialize to nothing. Names with two leading
    // underscores are left undefined too, so that a framework probing for its internal marks
    // doesn't find a function there.
    get: (target, key) => key in target || typeof key === 'symbol' || /^(?:then$|toJSON$|__)/.test(key)
      ? Reflect.get(target, key)
      : (...args: unknown[]) => void nativeCalls.push(`${name}.${key}(${args.filter(arg => typeof arg === 'string').join(', ')})`),
  })
  // Whatever the arguments, constructing it gives a lenient object that notes its calls under this
  // name.
  const lenientClass = (name: string) => new Proxy(class {}, { construct: () => lenient(name) })
  const { permissions: modules }: { permissions: object } = JSON.parse(readFileSync(`${folder}/manifest.json`, 'utf8'))
  /** The runtime answers calls of a missing module by a notice of its own, and nothing else. */
  const missing = (module: string) => new Proxy({}, {
    // Every property reads as a function, so looking at a missing module is harmless and only a
    // call opens the notice and records an exception.
    get: (_, key) => () => {
      nativeUI.confirm(`打包时未添加${module}模块`, () => {}, '', ['确定'])
      engine.fail(String(key), `The manifest lacks the module ${module}.`)
    },
  })
  // Answers within the call itself, before it returns to the client.
  const succeedWith = (answer: object) => ({ success }: { success: Callback }) => engine.call(success, answer)

  const plus = {
    os: { name: system, version, language: 'zh-CN' },
    storage: {
      // Storage gives null for an unknown key, not the undefined of a Map.
      getItem: (key: string) => storage.get(key) ?? null,
      setItem: (key: string, value: string) => void storage.set(key, value),
      removeItem: (key: string) => void storage.delete(key),
      getLength: () => storage.size,
      key: (index: number) => [...storage.keys()][index],
      clear: () => storage.clear(),
    },
    screen: lenient('screen', { scale, getCurrentSize: () => ({ resolutionWidth: model.width, resolutionHeight: model.height }), lockOrientation: turn }),
    navigator: lenient('navigator', {
      isImmersedStatusbar: () => true,
      getStatusbarHeight: () => model.insets.top,
      getSafeAreaInsets: () => model.insets,
      getUIStyle: () => 'light',
      getStatusBarStyle: () => 'dark',
      getUserAgent: () => `Mozilla/5.0 (${system} ${version})`,
      // Launching waits for this event, so the phone counts as started once the client closes its
      // launch screen.
      closeSplashscreen: () => fire('splashclosed'),
    }),
    webview: lenient('webview', {
      // The client's pages have numbers. A web page over one of them has a name, and loads nothing here.
      create: (url: string, id: string) => /^\d+$/.test(id) ? views.create(id) : lenient('childWebview', { id, getURL: () => url, canBack: (done: Callback) => engine.call(done, { canBack: false }) }),
      getTopWebview: views.top,
      getWebviewById: views.byId,
      // The first view is created under this id before any script of the package is loaded.
      getLaunchWebview: () => views.byId('1'),
      currentWebview: () => views.byId('1'),
    }),
    globalEvent: lenient('globalEvent', { addEventListener }),
    key: lenient('key', { addEventListener }),
    networkinfo: { getCurrentType: () => 3 },
    runtime: lenient('runtime', { arguments: '', innerVersion: '1', channel: '', launcher: 'default' }),
    device: lenient('device', { getOAID: succeedWith({ oaid: 'oaid' }), getInfo: succeedWith({}) }),
    io: lenient('io', {
      // Only a leading _www is replaced: _www/static/a.png becomes static/a.png inside the package
      // folder, and other paths stay as they are.
      convertLocalFileSystemURL: (path: string) => path.replace(/^_www/, folder),
      convertAbsoluteFileSystem: (path: string) => path,
      getImageInfo: (options: { src: string, success: Callback }) => succeedWith({ path: options.src, width: 750, height: 750 })(options),
    }),
    nativeUI: lenient('nativeUI', nativeUI),
    nativeObj: { View: lenientClass('nativeObj.View'), Bitmap: lenientClass('nativeObj.Bitmap') },
    audio: { createPlayer: () => lenient('player') },
    downloader: { createDownload: () => lenient('download') },
    uploader: { createUpload: () => lenient('upload') },
    ios: lenient('ios', { importClass: lenientClass }),
    ...Object.fromEntries(['android', 'cache', 'zip'].map(name => [name, lenient(name)])),
    ...Object.fromEntries(Object.entries(optional).map(([name, module]) => [name, module in modules ? lenient(name) : missing(module)])),
  }

  const systemInfo = { osName: system.toLowerCase(), osVersion: version, osLanguage: 'zh-CN', uniPlatform: 'app', deviceBrand: 'brand', deviceModel: 'model', deviceId: 'device', deviceType: 'phone' }
  const nativeModules: Partial<Record<string, object>> = {
    'plus': { getLanguage: () => 'zh-Hans', getSystemInfoSync: () => JSON.stringify(systemInfo) },
    'globalEvent': { addEventListener },
    'uni-tabview': lenient('tabview'),
    'clipboard': {
      // Reads the text at the moment of the call, so a test may change the clipboard while the
      // client runs.
      getString: (done: Callback) => engine.call(done, { result: 'success', data: clipboard.text }),
      setString: (text: string) => clipboard.text = text,
    },
    stream,
  }
  // The width is in physical pixels: at scale 2 a phone 390 wide reports 780. A module that isn't
  // listed above comes back as undefined.
  const weex = { config: { env: { platform: system, scale, deviceWidth: scale * model.width } }, requireModule: (name: string) => nativeModules[name] }

  /** The package's configuration registers itself, and tells the globals that the client is to have. */
  const service = {
    // The instance's properties become globals of the engine, where the scripts loaded afterwards
    // find them.
    register: (_name: string, { create }: { create: (id: number, env: object) => { instance: object } }) =>
      Object.assign(engine.globals, create(0, { weex }).instance),
  }
  Object.assign(engine.globals, { plus, weex, service, exports: { platform: system } })

  return { storage, clipboard, nativeCalls, toasts, dialogs, fire, on: addEventListener }
}
