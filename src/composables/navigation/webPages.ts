import type { MallBrand } from '@/config/configs'
import { isOwnHost, mallHost, webMalls } from '@/config/configs'
import { getStorageSync } from '@/config/storage'
import { isAgreementKey } from '@/domain/account/agreement'
import { withActivityPageSource } from '@/domain/links/link'
import { inClient, openFunAddress } from '@/domain/links/webMall'
import { languageName } from '@/locale'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { Debounce } from '@/utils/debounce'
import { mask } from '@/utils/mask'
import { ensureLogin } from '../account/ensureAuth'
import { uigo } from './uigo'

/** What the client's own browser is told beside the address; numbers are its switches. */
interface BrowserOptions {
  showNavbar?: 0 | 1 | false
  showProBar?: 0 | 1
  lockTitle?: string
  isAppUseSafeAreaBottom?: true
  inApp?: 1
  type?: 'h5NewPageOpen'
}

/** Opens an address in the client's own browser. */
export const openWebview = (url: string, options: BrowserOptions = {}) => uigo({ path: '/public/webview', data: { url, ...options } })

export const reportWebview = (url: string) => pointReport.event('public', { type: '跳转webview', webviewUrl: mask(url) })

/** Opens a link, or an agreement by its key. A second tap at once, on whatever link, does nothing. */
export const goWebView = Debounce((target: string) => {
  reportWebview(target)
  if (isAgreementKey(target))
    uigo({ path: '/subPackages/pagesB/agreement/index', data: { key: target } })
  else
    openWebview(target)
}, 500)

/** Who the user is, for the door of the web mall. Only hosts of the house may know. */
export const visitorFor = (host: string) => ({ token: isOwnHost(host) ? useApp().token : '', language: languageName })

interface MallPage {
  path?: string
  /** A brand of the mall, or a host. */
  domain?: MallBrand | (string & {})
  lockTitle?: string
  isShowNavbar?: boolean
  isAppUseSafeAreaBottom?: boolean
}

/** Opens a page of the web mall, where the user is logged in as here. */
export function useHybridOpen({ path = '', domain = 'chs', lockTitle = '', isShowNavbar = true, isAppUseSafeAreaBottom }: MallPage) {
  const host = webMalls[domain as MallBrand] ?? domain
  const url = openFunAddress(host, visitorFor(host), {
    inApp: 1,
    clientId: getStorageSync('Zorvik_client_id'),
    appVersion: getStorageSync('Zorvik_appVersion'),
    nextGoPage: path,
  })
  openWebview(url, { showNavbar: isShowNavbar ? 1 : 0, showProBar: 0, lockTitle, ...isAppUseSafeAreaBottom && { isAppUseSafeAreaBottom } })
}

interface Activity {
  url?: string
  /** Where the user was sent from, such as "HOME_POPUP". */
  source?: string
  data?: { isShowNavbar?: boolean }
}

/** Opens an activity of the web mall, by default that of the anniversary. */
export function goAnniversaryPage({ url, source = '', data }: Activity = {}) {
  if (!ensureLogin())
    return
  // eslint-disable-next-line house/addresses -- a page of the web mall
  const page = withActivityPageSource(url || '/subPackages/pagesB/anniversary/index', source)
  reportWebview(page)
  useHybridOpen({ path: inClient(page), domain: mallHost, isShowNavbar: data?.isShowNavbar ?? false })
}
