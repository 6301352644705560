import type { Browser, Page } from '@playwright/test'
import type { Model } from './model'
import { readFileSync } from 'node:fs'
import { setTimeout as sleep } from 'node:timers/promises'
import { hostPlaceholder } from '../../../tools/phoneHost'
import { createEngine } from './engine'
import { frameworkScript } from './framework'
import { sideways } from './model'
import { createNetwork } from './network'
import { createShell } from './shell'
import { createViews } from './views'

/** The views are files of the package, and load others. */
export const browserArgs = ['--allow-file-access-from-files']

interface Options {
  /** Of the phone build. */
  folder: string
  /** The address of the stand-in service. */
  host: string
  model: Model
  /** How it is held at the start; the client turns it upright. */
  isSideways?: boolean
  /** Draws the pages; without it only the logic runs, which is many times as fast. */
  browser?: Browser
  /** What lies in storage at the start. */
  stored?: Record<string, string>
}

type Navigation = 'navigateTo' | 'redirectTo' | 'reLaunch' | 'switchTab'

/** Starts the phone package without a phone: its logic in a bare engine on the framework's own runtime, its views in a browser. */
export async function bootPhone({ folder, host, model: upright, isSideways, browser, stored = {} }: Options) {
  const model = isSideways ? sideways(upright) : upright
  const engine = createEngine()
  const network = createNetwork(engine, host)
  const views = await createViews({ engine, model, folder, host, browser, onMessage })
  const { fire, on, ...shell } = createShell({ engine, model, folder, views, stream: network.stream, stored, turn })
  const load = (file: string) => engine.run(readFileSync(`${folder}/${file}`, 'utf8').replaceAll(hostPlaceholder, host), file)
  const frontPage = <T>(field: string) => engine.run<T>(`getCurrentPages().slice(-1)[0]?.$page.${field}`)

  function turn() {
    if (!isSideways)
      return
    setTimeout(() => {
      Object.assign(model, upright)
      views.resize()
    }, 500)
  }

  function onMessage(json: string) {
    fire('plusMessage', { data: engine.parse(json) })
  }

  /** Until no call is open and the views have all they were told, for some turns in a row. Doesn't wait for the client's timers. */
  async function settle() {
    const deadline = Date.now() + 30_000
    for (let quiet = 0; quiet < 3;) {
      if (Date.now() > deadline)
        throw new Error(`${frontPage('fullPath')} doesn't come to rest.`)
      await sleep(2)
      quiet = network.isBusy() || views.isBusy() ? 0 : quiet + 1
    }
  }

  /** Tells whether it was done: while one of the client's own is waiting, the framework drops it, and says so only in the console. */
  async function navigate(url: string, how: Navigation) {
    const [since, deadline] = [engine.log.length, Date.now() + 30_000]
    const outcome = engine.run<{ errMsg?: string }>(`(outcome => {
      uni.${how}({ url: ${JSON.stringify(url)}, complete: result => Object.assign(outcome, result) })
      return outcome
    })({})`)
    while (!outcome.errMsg && Date.now() < deadline) {
      if (engine.log.slice(since).some(line => line.includes(`do not operate continuously: ${url.split('?')[0]}`)))
        return false
      await sleep(5)
    }
    if (!/:ok$|locked$/.test(outcome.errMsg ?? ''))
      throw new Error(`${url} didn't open: ${outcome.errMsg ?? 'no answer'}`)
    return outcome.errMsg!.endsWith(':ok')
  }

  async function close() {
    await views.close()
    engine.stop()
  }

  /** Gives the milliseconds from the first line of the logic until the launch screen went. */
  async function start() {
    const launched = new Promise(done => on('splashclosed', done))
    await views.create('1').tab
    const begun = performance.now()
    load('app-config-service.js')
    frameworkScript().runInContext(engine.globals)
    // The framework tells nobody else of what hooks, handlers and templates throw.
    engine.run<Uni>('uni').onError(error => engine.fail('onError', error))
    load('app-service.js')
    // The first view was ready before anybody listened.
    views.announce('1')
    await launched
    const launchTime = performance.now() - begun
    await settle()
    return launchTime
  }

  const launchTime = await start().catch(async (error) => {
    await close()
    throw error
  })

  return {
    /** `storage`, `clipboard.text`, the `toasts` shown so far, the open `dialogs`, and the `nativeCalls` that did nothing. */
    ...shell,
    /** All that was thrown and not caught, or caught and logged. */
    exceptions: engine.exceptions,
    /** The console of the logic. */
    log: engine.log,
    launchTime,
    /** The messages that the views have got, and their size. */
    sent: views.sent,
    /** Runs code beside the client's logic. */
    run: engine.run,
    /** Tells of a native event, such as "pause" or "resume". */
    fire,
    settle,
    close,
    /** Of all pages of the package. */
    addresses: () => [...engine.run<string[]>('__uniRoutes.map(route => route.path)')],
    /** Of the page in front, with its query, which the framework has encoded once more. */
    address: () => decodeURIComponent(frontPage<string>('fullPath')),
    pressBack: () => fire('backbutton'),

    async open(url: string, how: Navigation = 'navigateTo') {
      while (!await navigate(url, how))
        await sleep(50)
      await settle()
    },

    /** The view of the page in front, to look at and tap. After a navigation it is another one. */
    async view(): Promise<Page> {
      const page = await views.byId(String(frontPage('id')))?.tab
      if (!page)
        throw new Error('This phone draws nothing.')
      return page
    },
  }
}

export type Phone = Awaited<ReturnType<typeof bootPhone>>
