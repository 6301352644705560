import { marketOf } from '@/api/markets'
import { ensureAuth, ensureLogin } from '@/composables/account/ensureAuth'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { slideIn } from '@/config/pages'
import { buildGoodsDetailRedirect, recognizeTypedGoods } from '@/domain/links/goodsRedirect'
import { findSiteByValue, isSameSite } from '@/domain/sites/siteList'
import { notePage } from '@/platform/topPage'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'
import { pointReport } from '@/tracking/pointReport'

const isSoldOn = (originSite: string, id: string) => whileLoading(() => marketOf(originSite).detail({ id, originSite }).then(() => true, () => false))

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
  if (!isSameSite(goods.matchedPlatform, site))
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
  if (goods.matchedPlatform === 'BUNJANG')
    useSearch().SET_VALUE(goods.goodsId)
  const way = { url: goods.url, ...slideIn }
  if (goods.replacesPage)
    uni.redirectTo(way)
  else
    uni.navigateTo(way)
  return true
}
