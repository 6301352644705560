import type { TransferEntry } from '@/api/transfer'
import { enterTransfer } from '@/api/transfer'
import { getAppPlatform, isPreProd, isProd } from '@/config/configs'
import { PRE_RELEASE_TRANSFER_API, TEST_TRANSFER_API, TEST_TRANSFER_DOMAIN, TRANSFER_API, TRANSFER_WEB_A, TRANSFER_WEB_B } from '@/config/hosts'
import { getTransferLineMode } from '@/config/lines'
import { transferLink } from '@/domain/links/transfer'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { addQuery } from '@/utils/address'
import { ensureLogin } from '../account/ensureAuth'
import { whileLoading } from '../loading/whileLoading'
import { goWebView, openWebview } from './webPages'

const language = () => useApp().IS_MAINLAND_USER ? 'chs' : 'cht'

function apiHost(): string {
  const { transferDomainChs, transferDomainCht } = useSetting()
  const usual = isProd ? TRANSFER_API : isPreProd ? PRE_RELEASE_TRANSFER_API : TEST_TRANSFER_API
  return (useApp().IS_MAINLAND_USER ? transferDomainChs : transferDomainCht) || usual
}

const webHost = () => getTransferLineMode() === 'b' ? TRANSFER_WEB_B : TRANSFER_WEB_A

/** Opens the forwarding service, where parcels go on to the user; `tabIndex` is the screen. */
export async function goTransport(tabIndex = 0, warehouseCode: TransferEntry['warehouseCode'] = 'JAPAN_01') {
  if (!ensureLogin())
    return
  const { token, userInfo } = useApp()
  const link = await whileLoading(() => enterTransfer(apiHost(), {
    token,
    lang: language(),
    areaCode: userInfo.areaCode,
    appPlatform: getAppPlatform(),
    tabIndex,
    form: 'app',
    isApp: 1,
    sourcePlatform: 2,
    warehouseCode,
    operatingPlatform: 'APP',
  }), '').catch(error => showError(error, $t('loading.pageError')))
  if (link)
    openWebview(transferLink(link, isProd ? webHost() : undefined), { isAppUseSafeAreaBottom: true, ...useSetting().useNewTransferParams && { showNavbar: false } })
}

/** An older page of the forwarding service. These read the login from their address, so there is none on an unsafe host. */
export function oldPageAddress(page: string, query: object): string | undefined {
  const host = isProd ? useSetting().transferDomain : TEST_TRANSFER_DOMAIN
  if (isProd && !host.startsWith('https://'))
    return undefined
  return addQuery(`${host}/h5/#/pages/${page}`, { myTOKEN: useApp().token, lang: language(), ...query })
}

export function openOldPage(page: string, query: object, open: (address: string) => void = address => openWebview(address, { type: 'h5NewPageOpen' })) {
  if (!ensureLogin())
    return
  const address = oldPageAddress(page, query)
  if (address)
    open(address)
  else
    tw($t('loading.pageError'))
}

/** Opens the older pages of the forwarding service: the list of parcels. */
export const goOldTransport = (current = 0) => openOldPage('package/package', { type: 3, current })

/** Opens the user's freight vouchers, in whichever system of the forwarding service has them. */
export function goToTransportVoucherPackage() {
  const { transferType, isNewTransfer } = useApp().userInfo
  if (transferType === 1 || (transferType === 0 && isNewTransfer))
    return goTransport(14)
  if (transferType === 0)
    openOldPage('index/index', { isShowNavbar: 0, jumpToType: 'myCoupon' })
}

/** Opens the forwarding service's calculator of shipping fees. */
export const goFeeCalculator = () => goWebView(`${useSetting().transferDomain}/calculator/calculator.html?chinaFirst=true`)
