import { isProd } from '@/config/configs'
import { safeSetStorageSync } from '@/config/storage'
import { sleep } from '@/utils/sleep'
import { nativePlugin } from './plugin'

interface Plugin {
  init: (options: object) => void
  start: (options: object, done: (answer: string) => void) => void
  logEvent: (options: { event: string, eventValues?: object }) => void
}

/** The plugin's answer is "success:" and its id of the user, which calls of the service tell from then on. */
const userIdIn = (answer: unknown) =>
  String(answer).match(/^success[^:]*:([^:]*)/)?.[1].replace(';', '') ?? ''

/** Starts the plugin that finds out which campaign brought the user. */
export async function startMarketing() {
  const plugin = nativePlugin<Plugin>('Zorvik-Appsflyer')
  if (!plugin)
    return
  plugin.init({})
  await sleep(100)
  plugin.start({}, (answer) => {
    const id = userIdIn(answer)
    if (id)
      safeSetStorageSync('AfUserId', id)
  })
}

/** Events leave only a client that talks to the production service, and one whose package has the plugin. */
const marketingService = (name: PluginName) => ({
  init: () => nativePlugin<Plugin>(name)?.init({}),
  logEvent(event: string, eventValues?: object) {
    if (isProd)
      nativePlugin<Plugin>(name)?.logEvent({ event, eventValues })
  },
})

export const appsflyer = { ...marketingService('Zorvik-Appsflyer'), init: startMarketing }
export const facebookMarketing = marketingService('Zorvik-FacebookMarketing')
