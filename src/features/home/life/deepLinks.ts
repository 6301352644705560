import type { UserInfo } from '@/domain/account/user'
import { getOrderNoAndAutoLogin } from '@/api/binding'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { whileLoading } from '@/composables/loading/whileLoading'
import { serviceTransfer } from '@/composables/navigation/customerService'
import { uigo } from '@/composables/navigation/uigo'
import { loginPage, slideIn } from '@/config/pages'
import { appCache } from '@/config/storage'
import { detailsPage, templatePage } from '@/domain/links/goodsPage'
import { findSiteByValue } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { useApp } from '@/store/app'
import { fetchOriginSiteList } from '@/store/siteList'
import { addQuery } from '@/utils/address'
import { sleep } from '@/utils/sleep'

/** What the address of the home page says, decoded. */
export type LinkQuery = Partial<Record<string, string>>

const productPause = 1200
const longestWaitForSites = 5000

function openService(kind: 1 | 2) {
  if (ensureLogin())
    serviceTransfer(kind)
}

function takeInvitation(inviter: string) {
  appCache.set('spread', inviter)
  if (!useApp().isLogin)
    uigo({ type: 'closePageGo', path: loginPage })
}

async function openProduct({ site = '', id, spread }: LinkQuery) {
  if (spread)
    appCache.set('spread', spread)
  // Only the site's record tells which page shows its products, and at a first start that is still on its way.
  const sites = Promise.race([fetchOriginSiteList().catch(() => {}), sleep(longestWaitForSites)])
  await whileLoading(() => Promise.all([sites, sleep(productPause)]), '请稍等')
  const app = useApp()
  app.setSiteValue(site)
  uigo({ path: findSiteByValue(app.siteData, site)?.isTempSite ? templatePage : detailsPage, data: { id, siteValue: app.currentSiteValue } })
}

function logIn(token: string, user: UserInfo) {
  const app = useApp()
  app.LOGIN({ token })
  app.SETUID(user.uid)
  app.UPDATE_USERINFO(user)
}

/** Another app sold the product. Its link may prove who bought it, and then the service gives out that user's login. */
async function openOrder(externalProductId: string, qvnToken = '') {
  const ask = () => getOrderNoAndAutoLogin(externalProductId, qvnToken, useApp().token)
  // The user's record goes to places where the token has no business.
  const { token, orderNo, ...user } = await whileLoading(ask, $t('common.loading')).catch(() => null) ?? {}
  if (token)
    logIn(token, user as UserInfo)
  if (orderNo)
    uni.navigateTo({ url: addQuery('/subPackages/pagesOther/order_details/index', { order_id: orderNo }), ...slideIn })
}

/** Does what a link to the home page asks for, which may be several things at once. */
export function followDeepLinks(query: LinkQuery) {
  const { action, spread_spid, doAction, id, externalProductId, qvnToken } = query
  if (action === 'goService' || action === 'goWorkOrder')
    openService(action === 'goService' ? 1 : 2)
  if (action === 'invite' && spread_spid)
    takeInvitation(spread_spid)
  if (doAction === 'goGoodsDetails' && id)
    openProduct(query)
  if (externalProductId)
    openOrder(externalProductId, qvnToken)
}
