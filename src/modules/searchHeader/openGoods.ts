import { ensureAuth, ensureLogin } from '@/composables/account/ensureAuth'
import { getGoodsDetailsOld } from '@/composables/goods/requests'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { slideIn } from '@/config/pages'
import { buildGoodsDetailRedirect, recognizeTypedGoods } from '@/domain/links/goodsRedirect'
import { findSiteByValue, isSameSite } from '@/domain/sites/siteList'
import { notePage } from '@/platform/topPage'
import { isRequestError } from '@/request/error'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'
import { pointReport } from '@/tracking/pointReport'
import { sleep } from '@/utils/sleep'

/** Only a site that says no, or has to think about it, is taken to know no such product. */
const isSoldOn = (site: string, id: string) => whileLoading(() => Promise.race([
  getGoodsDetailsOld({ id, site }, 'normal').then(() => true, error => isRequestError(error, 'offline')),
  sleep(3000).then(() => false),
]))

/** For the search pages: opens the product that a link or an id of the current site names. Tells whether it did, or the user has left meanwhile. */
export async function checkGoodsIdRedirect(text: string): Promise<boolean> {
  const app = useApp()
  const { value: site = '', ruleToDetail } = app.currentSiteInfo
  const goods = useSearch().isAllSearch ? undefined : buildGoodsDetailRedirect(site, text, { ruleToDetail })
  const isListed = goods && (!app.siteDataReady || findSiteByValue(app.rawSiteData, goods.matchedPlatform))
  if (!isListed || !ensureAuth())
    return false
  const isStillHere = notePage()
  const isProduct = !goods.mayBeWord || await isSoldOn(site, goods.goodsId)
  if (!isStillHere())
    return true
  if (!isProduct)
    return false
  // A look at another app may have brought the site of the page back.
  app.setSiteValue(goods.matchedPlatform)
  return uigo(goods.url)
}

/** The same for the header above categories and the mall, by its own rules. Tells whether the text named a product. */
export function inputGoodsId(text: string, { withBunjang }: { withBunjang: boolean }): boolean {
  const app = useApp()
  pointReport.pageReport(`输入商品详情id跳转对应商品详情页_${app.currentSiteValue}`)
  const goods = recognizeTypedGoods(app.currentSiteValue, text, { ruleToDetail: app.currentSiteInfo.ruleToDetail, withBunjang })
  if (!goods)
    return false
  if (goods.needsLogin && !ensureLogin())
    return true
  app.setSiteValue(goods.matchedPlatform)
  if (isSameSite(goods.matchedPlatform, 'BUNJANG'))
    useSearch().SET_VALUE(goods.goodsId)
  const way = { url: goods.url, ...slideIn }
  if (goods.replacesPage)
    uni.redirectTo(way)
  else
    uni.navigateTo(way)
  return true
}
