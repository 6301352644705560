import { tw } from '@/platform/toast'

interface Message {
  title?: string
  icon?: 'none' | 'success' | 'error' | 'loading'
  /** How long it shows, in milliseconds. */
  endtime?: number
  /** Called when it shows. */
  success?: () => void
}

/** 1 opens a tab, 2 a page on top, 4 in place of all, 5 in place of this one; 3 goes back, by as many pages as `url` says. */
interface Way { tab?: 1 | 2 | 3 | 4 | 5, url?: string | number }

type Next = Way | (() => void) | string

const ways: Record<NonNullable<Way['tab']>, (url: string) => void> = {
  1: url => uni.switchTab({ url }),
  2: url => uni.navigateTo({ url }),
  3: pages => uni.navigateBack({ delta: Number.parseInt(pages) }),
  4: url => uni.reLaunch({ url }),
  5: url => uni.redirectTo({ url }),
}

function goOn(next: Next) {
  if (typeof next === 'function')
    return next()
  const { tab = 1, url = '' }: Way = typeof next === 'string' ? { tab: 2, url: next } : next
  ways[tab](String(url))
}

/** Shows a short message, and goes on when it has been read. An address alone opens at once. */
export function Tips(message: Message | string, next?: Next) {
  if (typeof message === 'string')
    return goOn(message)
  const { title, icon = 'none', endtime = 2000, success } = message
  tw(title, icon, endtime, false, success)
  if (next)
    setTimeout(goOn, title || typeof next !== 'string' ? endtime : 0, next)
}
