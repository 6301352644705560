import process from 'node:process'
import { formatWithOptions } from 'node:util'
import vm from 'node:vm'

export type Callback = (...args: never[]) => unknown

/** What the oldest engines lack, and the types of this project allow. */
const newerBuiltIns = ['Array.prototype.at', 'String.prototype.at', 'String.prototype.replaceAll', 'Object.hasOwn', 'Promise.allSettled', 'Promise.any', 'AggregateError', 'WeakRef', 'Intl']

const describe = (...values: unknown[]) => formatWithOptions({ depth: 3, breakLength: Infinity }, ...values).slice(0, 1500)

/** Screens log what the service refused, too; that is no fault of the code. */
const tellsOfException = (line: string) => /\b(?:Reference|Type|Range|Syntax|URI)Error\b/.test(line)

/** Hears of the rejections of a context's promises, which the test runner would take for its own. Gives the way to stop. */
function takeRejections(isOwn: (promise: Promise<unknown>) => boolean, hear: (reason: unknown) => void) {
  const others = process.listeners('unhandledRejection')
  function listener(reason: unknown, promise: Promise<unknown>) {
    if (isOwn(promise))
      return hear(reason)
    if (others.length === 0)
      throw reason
    others.forEach(other => other(reason, promise))
  }
  process.removeAllListeners('unhandledRejection').on('unhandledRejection', listener)
  return () => {
    process.off('unhandledRejection', listener)
    others.forEach(other => process.on('unhandledRejection', other))
  }
}

/** A bare, old JavaScript engine, as phones run the client's logic in: timers and a console, and nothing of the web. */
export function createEngine() {
  const exceptions: string[] = []
  const log: string[] = []
  const timers = new Map<number, NodeJS.Timeout>()
  let lastTimer = 0
  let isRunning = true

  const fail = (where: string, error: unknown) => void exceptions.push(`${where}: ${describe(error)}`)

  /** Calls into the engine from outside, where nobody would catch what is thrown. */
  function call(callback: Callback, ...args: unknown[]) {
    try {
      if (isRunning)
        Reflect.apply(callback, undefined, args)
    }
    catch (error) {
      fail('uncaught', error)
    }
  }

  const timer = (start: (run: () => void, delay?: number) => NodeJS.Timeout) => (callback: Callback, delay?: number, ...args: unknown[]) => {
    timers.set(++lastTimer, start(() => call(callback, ...args), delay))
    return lastTimer
  }
  const clearTimer = (id: number) => clearTimeout(timers.get(id))

  const write = (level: string) => (...values: unknown[]) => {
    const line = `console.${level}: ${describe(...values)}`
    log.push(line)
    if (tellsOfException(line))
      exceptions.push(line)
  }

  const globals = vm.createContext({
    setTimeout: timer(setTimeout),
    setInterval: timer(setInterval),
    clearTimeout: clearTimer,
    clearInterval: clearTimer,
    console: Object.fromEntries(['log', 'info', 'debug', 'warn', 'error'].map(level => [level, write(level)])),
  })
  const run = <T = unknown>(code: string, filename = 'test'): T => vm.runInContext(code, globals, { filename })
  newerBuiltIns.forEach(name => run(`delete ${name}`))

  const OwnPromise = run<PromiseConstructor>('Promise')
  const releaseRejections = takeRejections(promise => promise instanceof OwnPromise, reason => fail('unhandled rejection', reason))

  return {
    globals,
    exceptions,
    log,
    fail,
    call,
    run,
    /** Makes the engine's own objects, as what comes from the native side is. */
    parse: run<JSON['parse']>('JSON.parse'),
    stop() {
      isRunning = false
      timers.forEach(clearTimeout)
      releaseRejections()
    },
  }
}

export type Engine = ReturnType<typeof createEngine>
