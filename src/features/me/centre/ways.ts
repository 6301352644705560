/*
 * Takes the user from the account tab to other pages, reporting where he goes. Entries of the
 * configured menu pass through `openMenu`, which deals with the app download and the login, and
 * then through `follow`, which replaces some addresses by the client's own ways.
 */
import type { UserMenu } from '@/api/user'
import { getLandPageId } from '@/api/advertising'
import { checkUserArea } from '@/api/user'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { serviceTransfer } from '@/composables/navigation/customerService'
import { goFeeCalculator, goTransport } from '@/composables/navigation/transfer'
import { uigo } from '@/composables/navigation/uigo'
import { appCache } from '@/config/storage'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { addQuery } from '@/utils/address'

export const settingsPage = '/pages/users/app_update/app_update'

export const reportedUserId = () => useApp().userInfo.userCode || useApp().userInfo.uid || ''

/** Opens a page that only users have. */
export function navigateToPage(address: string, report: string) {
  // A guest's attempt isn't reported as a visit to the page.
  if (!ensureLogin())
    return
  pointReport.pageReport(report)
  uigo(address)
}

/**
 * The first match decides, and an address that matches nothing is opened as it is.
 */
function follow(url: string) {
  const { isNewTransfer } = useApp().userInfo
  if (url.includes('/pages/service/index')) {
    // An address with both `customer` and `feedback` counts as chat, and gets no feedback data.
    const isChat = url.includes('customer')
    return serviceTransfer(isChat ? 1 : 2, !isChat && url.includes('feedback') ? { data: { type: 'feedback' } } : {})
  }
  if (url.includes('/pages/calculate/calculate'))
    return goFeeCalculator()
  if (url.includes('/subPackages/pagesOther/myMessage/newIndex'))
    return uigo('/subPackages/pages/myMessage/newIndex')
  // Other users fall through to the address itself.
  if (isNewTransfer && /transportation=[12]/.test(url))
    return goTransport(url.includes('transportation=1') ? 4 : 3)
  uigo(url.includes('/subPackages/pagesOther/subscribe/index') ? addQuery(url, { sourcePage: '个人中心' }) : url)
}

/** Follows an entry of the menu that the service configures. */
export async function openMenu({ type, name, url, link }: UserMenu) {
  // If this check rejects, nothing is reported or opened.
  await checkUserArea()
  // The download page is open to guests too, so it comes before the login is asked for.
  if (type === 'appDownload') {
    pointReport.pageReport(useApp().isLogin ? '菜单-已登录跳转下载app' : '菜单-未登录跳转下载app')
    uigo({ path: '/subPackages/pagesB/landingPage/index', data: { id: await getLandPageId() } })
    return
  }
  pointReport.pageReport(`我的-菜单-${name}`)
  pointReport.event('mine_service_item_click', { 工具跳转链接: url || link || '' })
  // This has to be stored before `ensureLogin`, since a guest gets no further than that call.
  if (!useApp().isLogin)
    appCache.set('login_back_url', url)
  if (ensureLogin() && url)
    await follow(url)
}
