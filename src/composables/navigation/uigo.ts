import { homePage } from '@/config/pages'
import { isTabPage } from '@/domain/links/link'
import { addQuery } from '@/utils/address'
import { isRecord } from '@/utils/isRecord'

export interface Destination {
  /** "goto" when absent; "closePageGo" replaces this page, "noBackGo" all pages. */
  type?: 'goto' | 'go' | 'back' | 'goback' | 'closePageGo' | 'noBackGo'
  path?: string
  /** What the page is to know, unencoded. */
  data?: Record<string, unknown>
}

/** An address to open, "back" or "goback", a negative number of pages to go back, or all in detail. */
export type Target = string | number | Destination

declare module 'vue' {
  interface ComponentCustomProperties { uigo: typeof uigo }
}

let beforeOpening = (_target: Target) => {}

/** Has a listener told of every target before it opens: so the current site follows the addresses. */
export function onUigo(listener: (target: Target) => void) {
  beforeOpening = listener
}

/** "./" is the folder of the page that the user came in by. */
function resolve(path: string): string {
  if (!path.startsWith('./'))
    return path
  const folder = `/${getCurrentPages()[0].route}`.replace(/[^/]*$/, '')
  return path.replaceAll('./', folder)
}

/** The framework opens a tab in no other way than its own, and tells it nothing. */
const go = (url: string, navigate: (options: { url: string }) => unknown) =>
  isTabPage(url) ? uni.switchTab({ url: url.split('?')[0] }) : navigate({ url })

function open({ type = 'goto', path = '', data }: Destination): boolean {
  if (data !== undefined && !isRecord(data))
    return false
  const url = addQuery(resolve(path), data)
  switch (type) {
    case 'goto':
    case 'go':
      go(url, uni.navigateTo)
      return true
    case 'back':
    case 'goback':
      uni.navigateBack()
      return true
    case 'closePageGo':
      go(url, uni.redirectTo)
      return true
    case 'noBackGo':
      uni.reLaunch({ url })
      return true
    default:
      return false
  }
}

/** Opens a page. False when the target says nothing that could be opened; nothing happens then. */
export function uigo(target: Target): boolean {
  try {
    beforeOpening(target)
    if (typeof target === 'number') {
      if (!(target < 0))
        return false
      uni.navigateBack({ delta: -target })
      return true
    }
    if (typeof target !== 'string')
      return isRecord(target) && open(target)
    if (target !== 'back' && target !== 'goback')
      return open({ path: target })
    return getCurrentPages().length > 1 ? open({ type: 'back' }) : open({ type: 'noBackGo', path: homePage })
  }
  catch {
    return false
  }
}
