// Runs in the web page, not in the client: `jsFunCode` sends this file as it stands, so it imports nothing.
/* eslint no-console: "error" -- the phone build rewrites such calls, in texts too, to one that only the client knows */

// eslint-disable-next-line no-unused-vars, unused-imports/no-unused-vars -- the script that carries this file calls it
function installBridge(appInfo, isDebug, ownOrigins) {
  // Stands before the check, so that a repeated injection renews the login and leaves the
  // listeners and waiting requests as they are.
  window.$__APP_INFO__ = appInfo
  if (window.$__isBridgeInstalled__)
    return

  const { log, error: logError } = console
  const listeners = new Map()
  const onceListeners = new Map()
  const pending = new Map()

  function $getUniqueId(text) {
    let hash = 5381
    for (let at = 0; at < text.length; at++)
      hash = (hash * 33) ^ text.charCodeAt(at)
    // The XOR gives a signed 32-bit number; the shift makes it unsigned, so the text has no minus
    // sign. For "a": 5381 * 33 = 177573, XOR 97 gives 177604, or "2b5c4".
    return (hash >>> 0).toString(16)
  }

  function describe(value) {
    // `JSON.stringify` throws on an object that contains itself, and a debug print must not stop
    // the code that asked for it.
    try {
      return value && typeof value === 'object' ? `json:${JSON.stringify(value)}` : String(value)
    }
    catch {
      return '[error] 解析出错！'
    }
  }

  function $debugMsg(value, isAlert) {
    const kind = Object.prototype.toString.call(value).slice(8, -1)
    const line = `[hybrid] [${new Date().toLocaleString()}] debug print: type=${kind}; msg:${describe(value)}`
    log(line)
    if (isAlert && window.$__isDebug__)
      window.alert(line) // eslint-disable-line no-alert
  }

  function $__sendMsgToApp__(message) {
    // Made into JSON twice: once for the message, and below once more to turn that text into a
    // string literal in the script. `{ type: 'ping' }` ends up as
    // `$sendMsgToApp("{\"type\":\"ping\"}")`.
    const text = JSON.stringify(message || null)
    const { appWebviewId } = window.$__APP_INFO__
    const send = () => window.plus.webview.getWebviewById(appWebviewId).evalJS(`$sendMsgToApp(${JSON.stringify(text)})`)
    // Without a web view's id the page sits in a frame, and the message is delivered only if the
    // parent has the page's own origin. With an id it needs `plus`, and waits for `plusready` if
    // that isn't there yet.
    if (!appWebviewId)
      window.parent.postMessage(text, window.location.origin)
    else if (window.plus)
      send()
    else
      document.addEventListener('plusready', send, { once: true })
  }

  function $callAppType(type, data, callback) {
    const eventId = Math.random().toString(36).slice(2, 8)
    pending.set(eventId, callback)
    $__sendMsgToApp__({ type, data, eventId })
  }

  function $callAppTypeSync(type, data, timeout) {
    return new Promise((resolve, reject) => {
      // Without a timeout the promise waits as long as it takes. A reply after the timeout changes
      // nothing, as a promise settles once.
      if (timeout > 0)
        setTimeout(reject, timeout, '$callAppTypeSync(): timeout')
      $callAppType(type, data, resolve)
    })
  }

  function isWellCalled(method, name, isCallbackGood) {
    const fault = typeof name !== 'string' ? '参数1需要传入字符串' : isCallbackGood ? '' : '参数2需要传入一个函数'
    if (fault)
      $debugMsg(`$UniJsBridge.${method}() ${fault}`, true)
    return !fault
  }

  // Functions with the same source text share a key, so the later one replaces the earlier, even
  // if they close over different values. In return, `off` accepts a fresh copy of the function.
  const keyOf = callback => $getUniqueId(String(callback))

  const $UniJsBridge = {
    emit(funName, data) {
      if (!isWellCalled('emit', funName, true))
        return
      log('[hybrid] send app message: funName:', funName, JSON.stringify(data))
      $__sendMsgToApp__({ funName, data: data || null, t: Date.now() })
    },
    on(name, callback) {
      if (isWellCalled('on', name, typeof callback === 'function'))
        listeners.set(name, (listeners.get(name) || new Map()).set(keyOf(callback), callback))
    },
    once(name, callback) {
      if (isWellCalled('once', name, typeof callback === 'function'))
        onceListeners.set(name, callback)
    },
    off(name, callback) {
      if (!isWellCalled('off', name, !callback || typeof callback === 'function'))
        return
      // A one-time listener is compared by identity, unlike the others, which go by their text.
      if (!callback || onceListeners.get(name) === callback)
        onceListeners.delete(name)
      if (!callback)
        listeners.delete(name)
      else if (listeners.has(name))
        listeners.get(name).delete(keyOf(callback))
    },
  }

  function call(callback, value) {
    try {
      if (typeof callback === 'function')
        callback(value)
    }
    catch (error) {
      logError('[hybrid]', error)
    }
  }

  function take(table, key) {
    const callback = table.get(key)
    // Removed before it is called, so a one-time listener can register itself again while it runs.
    table.delete(key)
    return callback
  }

  function dispatch({ funName, type, eventId = '', data: sent }) {
    const data = sent || ''
    if (window.$__isDebug__)
      log('[hybrid] get app message: ', funName || type, JSON.stringify(data))
    if (funName) {
      call(take(onceListeners, funName), data)
      // Walks a copy, so a listener added or removed meanwhile counts from the next event. For a
      // name without listeners the copy is simply empty.
      new Map(listeners.get(funName)).forEach(listener => call(listener, data))
    }
    else if (type) {
      const callback = result => $__sendMsgToApp__({ type: eventId, data: result, eventId })
      // A message with a `type` may be a reply or a request. A reply finds its waiting callback by
      // `eventId`; for a request that finds nothing, and the page's `webviewEvent`, looked up anew
      // each time, gets it.
      call(take(pending, eventId), data)
      call((window.webviewEvent || {})[type], { type, data, eventId, callback })
    }
  }

  function $__ON_APP_MESSAGE__(text) {
    try {
      dispatch(JSON.parse(text))
    }
    catch (error) {
      logError('[hybrid] $__ON_APP_MESSAGE__ error:', error)
      $debugMsg(`$__ON_APP_MESSAGE__ error: ${error.message || `json parse error:${text}`}`, true)
    }
  }

  /** In this web view a stranger's page would have the phone's abilities too, so the client gives it one of its own. */
  function keepStrangersOut(event) {
    const link = event.target.closest?.('a[href]')
    // Left alone are clicks that the page has handled itself, links such as `mailto:`, and the
    // house's own origins. The listener is on `window`, so handlers on the elements normally run
    // first.
    if (event.defaultPrevented || !link || !/^https?:$/.test(link.protocol) || ownOrigins.includes(link.origin))
      return
    event.preventDefault()
    $callAppType('callAppMethod', { function: 'navigateTo', params: { url: `/public/webview?url=${encodeURIComponent(link.href)}` } })
  }

  function showDevBubble() {
    const { uni } = window
    if (uni && uni.getStorageSync && uni.getStorageSync('isShowDevBubble') !== 'yes')
      uni.setStorageSync('isShowDevBubble', 'yes')
  }

  if (ownOrigins)
    window.addEventListener('click', keepStrangersOut)
  if (isDebug)
    setTimeout(showDevBubble, 1500)
  Object.assign(window, { $getUniqueId, $debugMsg, $__sendMsgToApp__, $callAppType, $callAppTypeSync, $__ON_APP_MESSAGE__, $UniJsBridge })
  window.$__isDebug__ = isDebug
  // Set last, so that an installation that broke off halfway is tried again at the next injection.
  window.$__isBridgeInstalled__ = true
}
