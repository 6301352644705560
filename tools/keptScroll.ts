import type { Plugin } from 'vite'

const runtime = '@dcloudio/uni-h5/dist/uni-h5.es.js'
const listener = 'let __handleScroll = function(event) {'

/**
 * In browsers a scroll view goes back to the last place that it heard of when its page returns. One that still moved
 * as its page was taken out of the document hears once more, of the top. No hook of the framework reaches that place.
 */
export const keptScroll: Plugin = {
  name: 'kept-scroll',
  enforce: 'pre',
  transform(code, id) {
    if (!id.split('?')[0].endsWith(runtime))
      return
    if (!code.includes(listener))
      this.error('The framework follows scrolling in another way now: see whether tools/keptScroll.ts is still needed.')
    return { code: code.replace(listener, () => `${listener} if (!event.target.isConnected) return;`), map: null }
  },
}
