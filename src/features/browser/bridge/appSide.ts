/** An event has a `funName`. A request has a `type` and an `eventId`, and its reply has that id as both. */
export interface BridgeMessage { funName?: string, type?: string, eventId?: string, data?: unknown, t?: number }

type Listener = (data: unknown) => void

/** What a web page can ask for. It gets no reply until `callback` is called. */
export type Operation = (request: { type: string, data: unknown, eventId: string, callback: Listener }) => unknown

function call<Value>(listener: ((value: Value) => unknown) | undefined, value: Value) {
  const log = (error: unknown) => console.error('[hybrid]', error)
  try {
    Promise.resolve(listener?.(value)).catch(log)
  }
  catch (error) {
    log(error)
  }
}

function take(table: Map<string, Listener>, key: string) {
  const listener = table.get(key)
  table.delete(key)
  return listener
}

/** The client's end of the bridge to one web view. Scripts that a page has the client run call it too, hence the checks. */
export function createBridge(sendMsgToH5: (message: BridgeMessage) => void, operations: Record<string, Operation>) {
  /** By name, and then by their source text: who registers the same listener twice is heard once. */
  const listeners = new Map<string, Map<string, Listener>>()
  const onceListeners = new Map<string, Listener>()
  const pending = new Map<string, Listener>()

  function isWellCalled(name: unknown, listener: unknown = () => {}) {
    const isWell = typeof name === 'string' && typeof listener === 'function'
    if (!isWell)
      console.error('[hybrid] an event needs a name, and a function to listen to it')
    return isWell
  }

  function $callWebType(type: string, data: unknown = {}, callback: Listener = () => {}) {
    const eventId = Math.random().toString(36).slice(2, 8)
    pending.set(eventId, callback)
    sendMsgToH5({ type, data, eventId })
  }

  return {
    /** Throws when the text is no message. */
    handleH5Msg(text: string) {
      const { funName, type, eventId = '', data }: BridgeMessage = JSON.parse(text)
      if (funName) {
        for (const listener of [take(onceListeners, funName), ...listeners.get(funName)?.values() ?? []])
          call(listener, data)
      }
      else if (type) {
        const callback = (result: unknown) => sendMsgToH5({ type: eventId, data: result, eventId })
        call(take(pending, eventId), data)
        if (Object.keys(operations).includes(type))
          call(operations[type], { type, data, eventId, callback })
      }
    },
    $callWebType,
    $callWebTypeSync: (type: string, data?: unknown, timeout = 0) => new Promise((resolve, reject) => {
      if (timeout > 0)
        setTimeout(() => reject(new Error('$callWebTypeSync(): timeout')), timeout)
      $callWebType(type, data, resolve)
    }),
    $wvEmit(funName: string, data: unknown = null) {
      if (isWellCalled(funName))
        sendMsgToH5({ funName, data, t: Date.now() })
    },
    $wvOn(name: string, listener: Listener) {
      if (isWellCalled(name, listener ?? null))
        listeners.set(name, (listeners.get(name) ?? new Map<string, Listener>()).set(String(listener), listener))
    },
    $wvOnce(name: string, listener: Listener) {
      if (isWellCalled(name, listener ?? null))
        onceListeners.set(name, listener)
    },
    $wvOff(name: string, listener?: Listener) {
      if (!isWellCalled(name, listener))
        return
      onceListeners.delete(name)
      if (listener)
        listeners.get(name)?.delete(String(listener))
      else
        listeners.delete(name)
    },
  }
}

export type Bridge = ReturnType<typeof createBridge>
