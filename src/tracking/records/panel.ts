import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { topPage } from '@/platform/topPage'
import { parseJson } from '@/utils/json'

const kilobyte = 1024

/** How the developer tools work; who installs them may say otherwise. Sizes are bytes, of a whole list and of each row. */
const defaults = {
  version: 1,
  status: true,
  route: '/devTools/page/index',
  devRoute: 'devTools/page/index',
  bubble: { status: false, text: '', color: '', bgColor: '' },
  console: { status: true, isOutput: true, cache: { size: 64 * kilobyte, rowSize: 2 * kilobyte } },
  network: { status: true, cache: { size: 128 * kilobyte, rowSize: 8 * kilobyte } },
}

type Options = typeof defaults
export type DevToolsConfig = { [Name in keyof Options]?: Options[Name] extends object ? Partial<Options[Name]> : Options[Name] }

/** What the developer tools keep for their page and for a diagnostic report. */
export type CacheEntry = 'console' | 'request' | 'errorReport' | 'logReport' | 'pageCount' | 'dayOnline' | 'uniBus' | 'busCount'

/** The developer tools, as all parts of the client know them. */
export const devTools = {
  options: defaults,

  configure(config: DevToolsConfig) {
    devTools.options = {
      ...defaults,
      ...config,
      bubble: { ...defaults.bubble, ...config.bubble },
      console: { ...defaults.console, ...config.console },
      network: { ...defaults.network, ...config.network },
    }
  },

  get: (entry: CacheEntry) => parseJson(getStorageSync(`devTools_cache_${entry}`)) || undefined,
  set: (entry: CacheEntry, value: object) => safeSetStorageSync(`devTools_cache_${entry}`, JSON.stringify(value)),

  /** The open pages, the first one first, as they were when the last one opened. */
  pageStack: [] as { route: string, options: unknown }[],

  show() {
    if (topPage() !== devTools.options.devRoute)
      uni.navigateTo({ url: devTools.options.route })
  },
}

declare module 'vue' {
  interface ComponentCustomProperties { $devTools: typeof devTools }
}
