import type { LinkEntry } from '@/domain/links/link'
import { checkUserArea } from '@/api/user'
import { configs } from '@/config/configs'
import { getStorageSync } from '@/config/storage'
import { checkChannel, checkTime, checkVersion, needsLogin, withSource } from '@/domain/links/link'
import { inClient } from '@/domain/links/webMall'
import { openInSystemBrowser } from '@/platform/systemBrowser'
import { tw } from '@/platform/toast'
import { topPage } from '@/platform/topPage'
import { showError } from '@/request/error'
import { toLogin } from '@/request/login'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { syncSiteValueFromUrl } from './currentSite'
import { clearPendingJump, peekPendingJump, savePendingJump } from './pendingJump'
import { uigo } from './uigo'
import { useHybridOpen } from './webPages'

const checkLogin = (entry: LinkEntry) => !needsLogin(entry) || useApp().isLogin

/** Whether a configured link is for this user, time, version and channel. */
export const checkDisplay = (entry: LinkEntry) =>
  checkLogin(entry) && checkTime(entry) && checkVersion(entry, Number(getStorageSync('Zorvik_appVersion'))) && checkChannel(entry)

/** Opens an address in other apps, or has it copied where none takes it. */
export function openOutside(link: string) {
  openInSystemBrowser(link, () => uni.setClipboardData({
    data: link,
    showToast: false,
    success: () => tw('链接已复制到剪贴板'),
  }))
}

const ways = {
  embed: {
    name: '内嵌跳转',
    open: (link: string, { showAppNavBar }: LinkEntry) =>
      useHybridOpen({ path: inClient(link), domain: configs.HTTP_H5_URL, isShowNavbar: showAppNavBar !== true }),
  },
  platform: { name: '本地跳转', open: (link: string) => uigo(link) },
  external: { name: '外部跳转', open: openOutside },
}

/**
 * Follows a configured link; `pageSource` is the entrance that it stands at. A guest is asked to log in where the
 * link needs it, and follows it afterwards: see `resumePendingJump`. Rejects when it can't be known whether the
 * client may be used where the user is.
 */
export async function goLink(entry?: LinkEntry, pageReport = '入口跳转-', pageSource = '') {
  if (!entry)
    return
  const url = withSource(entry.url ?? '', pageSource)
  syncSiteValueFromUrl(url)
  if (!checkLogin(entry)) {
    savePendingJump({ ...entry, url }, pageReport)
    toLogin()
    return
  }
  await checkUserArea()
  const way = ways[entry.jumpType || 'platform']
  if (!way || !url)
    return
  pointReport.event('pageView', { entrance: `${pageReport}${way.name}-${url}` })
  way.open(url, entry)
}

/** Follows the link that a guest was asked to log in for, once the user is back on its page; tells whether there was one. */
export function resumePendingJump(): boolean {
  const jump = useApp().isLogin && peekPendingJump()
  if (!jump || (jump.fromRoute && jump.fromRoute !== topPage()))
    return false
  clearPendingJump()
  goLink(jump.item, jump.pageReport || undefined).catch(showError)
  return true
}
