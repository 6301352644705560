import type { Plugin } from 'vite'

const runtime = '@dcloudio/uni-h5/dist/uni-h5.es.js'
const listener = 'let __handleScroll = function(event) {'
const returning = 'onActivated(() => {\n    realScrollY.value && (main.value.scrollTop = state2.lastScrollTop);'
const leaving = `onBeforeDeactivate(() => {
    state2.lastScrollTop = main.value.scrollTop;
    state2.lastScrollLeft = main.value.scrollLeft;
  });`

/**
 * In browsers a scroll view goes back to the last place that it heard of when its page returns. One that still moves
 * as its page is taken out of the document hasn't heard of its last place yet, and then hears once more, of the top.
 * So it looks where it is before it goes, and doesn't listen while it is away. No hook of the framework reaches that place.
 */
export const keptScroll: Plugin = {
  name: 'kept-scroll',
  enforce: 'pre',
  transform(code, id) {
    if (!id.split('?')[0].endsWith(runtime))
      return
    if (!code.includes(listener) || !code.includes(returning))
      this.error('The framework follows scrolling in another way now: see whether tools/keptScroll.ts is still needed.')
    return {
      code: code.replace(listener, () => `${listener} if (!event.target.isConnected) return;`).replace(returning, () => `${leaving}\n  ${returning}`),
      map: null,
    }
  },
}
