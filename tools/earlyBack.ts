import type { Plugin } from 'vite'

const runtime = '@dcloudio/uni-h5/dist/uni-h5.es.js'
const unloading = 'removeCurrentPages(Math.abs(info.delta));'
const hasArrived = 'getCurrentBasePages().at(-1)?.route === getApp().$router.currentRoute.value.meta.route'

/**
 * In browsers the framework unloads a page for each step back. A page whose code is still on its way has a step
 * but isn't there yet, so the page below would go in its place. No hook of the framework reaches that count.
 */
export const earlyBack: Plugin = {
  name: 'early-back',
  enforce: 'pre',
  transform(code, id) {
    if (!id.split('?')[0].endsWith(runtime))
      return
    if (!code.includes(unloading))
      this.error('The framework goes back in another way now: see whether tools/earlyBack.ts is still needed.')
    return { code: code.replace(unloading, () => `removeCurrentPages(Math.abs(info.delta) - (${hasArrived} ? 0 : 1));`), map: null }
  },
}
