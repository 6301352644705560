import type { App } from 'vue'
import type { DevToolsConfig } from './panel'
import { busProxy } from './bus'
import { consoleProxy } from './console'
import { pageRecordMixin } from './pages'
import { devTools } from './panel'
import { requestProxy } from './requests'

/** From here on the client records its pages, its console, its events and its calls over the network. */
export const developerRecords = {
  install(app: App, config: DevToolsConfig = {}) {
    devTools.configure(config)
    if (!devTools.options.status)
      return
    app.config.globalProperties.$devTools = devTools
    app.mixin(pageRecordMixin)
    consoleProxy.install()
    requestProxy.install()
    if (__PHONE__)
      busProxy.install()
    if (devTools.options.bubble.status)
      import('./bubble').then(({ showBubble }) => showBubble()).catch(console.error)
  },
}

export { errorReport, logReport } from './reports'
