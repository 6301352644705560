/*
 * Runs the goods list of one seller. Sorting, the on-sale filter and the shop keyword change the
 * search object through find, which reloads the list, and the self-operated store's filters do
 * likewise through searchStore. The loader sends the current conditions to getShopPage and takes
 * the seller and the target keyword from the newest call. Opening a product reports the click to
 * the home or the search funnel, depending on where the user came from, and carries that origin on
 * in the address.
 */
import type { Seller } from '../seller'
import type { MercariSearch, ShopGoods } from './sources'
import type { SelfStoreParams } from '@/domain/search/selfStore'
import { onShow } from '@dcloudio/uni-app'
import { computed, reactive, ref } from 'vue'
import { usePagedList } from '@/composables/loading/paging'
import { syncSiteValueFromUrl } from '@/composables/navigation/currentSite'
import { useQuery } from '@/composables/navigation/query'
import { isRecentLongPress } from '@/composables/pictures/imageSearch'
import { slideIn } from '@/config/pages'
import { detailsPage, templatePage } from '@/domain/links/goodsPage'
import { sellerTemplateOf } from '@/domain/sellers/profile'
import { findSiteByValue } from '@/domain/sites/siteList'
import { onShopKeyword } from '@/modules/searchHeader/shopKeyword'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'
import { getSearchSourcePage, homeFunnel, searchFunnel } from '@/tracking/funnels'
import { pointReport } from '@/tracking/pointReport'
import { addQuery } from '@/utils/address'
import { Debounce } from '@/utils/debounce'
import { getShopPage } from './sources'

/** The goods of a seller, and the ways to search, sort and open them. */
export function useShop(seller: Seller) {
  const app = useApp()
  const { id, site, sendEvent } = seller
  const homeEntry = homeFunnel.resolveEntry(useQuery('gsChain').value)
  // Any other entry, or none, is reported as a visit from the search.
  const zone = homeEntry === 'mercari' || homeEntry === 'mercari_search' ? homeEntry : undefined
  const about = { 卖家ID: id, 所属站点: site }
  const report = (event: string, more = {}) => pointReport.event(event, { ...about, ...more })

  // Computed, so that it follows when the site data changes. A site not found there borrows
  // isTempSite from the current site.
  const place = computed(() => {
    const record = findSiteByValue(app.siteData, site)
    return { site, isTempSite: Boolean((record ?? app.currentSiteInfo).isTempSite), template: sellerTemplateOf(record) }
  })

  const search = reactive<MercariSearch>({ keyword: '', toTranslate: 0, sort: '', order: '', status: '' })
  const targetKeyword = ref('')
  // Plain variables suffice, since the page is not given them: the parameters are read at the next
  // load, the order at the next tap on price.
  let storeParams: Partial<SelfStoreParams> = {}
  let lastPriceOrder = ''
  let calls = 0

  const goods = usePagedList<ShopGoods>(async ({ page, cursor }) => {
    // If call 3 starts while call 2 is under way, the late answer of 2 no longer touches the
    // record or the target keyword, though it still goes back to usePagedList.
    const own = ++calls
    const answer = await getShopPage({ id, site, page, cursor, search: { ...search }, storeParams })
    if (own === calls) {
      // The answers of searches tell less about the seller than the first one did.
      seller.record ??= answer.seller
      targetKeyword.value = answer.targetKeyword ?? ''
    }
    return answer
  })

  // The change is merged, so a keyword survives a new order. The target keyword is emptied at
  // once, because it belongs to the search that is being replaced.
  function find(change: Partial<MercariSearch>) {
    Object.assign(search, change)
    targetKeyword.value = ''
    goods.reload()
  }

  function sortByNewest() {
    sendEvent('setWhere_最新')
    report('seller_detail_sort_click', { 排序方式: '最新' })
    find({ sort: 'created_time', order: 'desc' })
  }

  function sortByPrice() {
    // The first tap sorts upwards and later ones alternate. The order is remembered apart from the
    // search, so a tap on newest in between doesn't reset it: ascending, newest, price gives
    // descending.
    const order = lastPriceOrder === 'asc' ? 'desc' : 'asc'
    lastPriceOrder = order
    sendEvent('setWhere_价格')
    report('seller_detail_sort_click', { 排序方式: order === 'asc' ? '价格升序' : '价格降序' })
    sendEvent(order === 'asc' ? 'priceAsc' : 'priceDesc')
    find({ sort: 'price', order })
  }

  function toggleOnSale() {
    report('seller_detail_on_sale_filter_click', { 操作类型: search.status ? 'close' : 'open' })
    find({ status: search.status ? '' : 'on_sale' })
  }

  function searchStore(params: SelfStoreParams) {
    // A parameter left out keeps its last value. To lift one, pass an empty string, which the
    // source of the store drops.
    storeParams = { ...storeParams, ...params }
    goods.reload()
  }

  function more() {
    sendEvent('页面滚动触底')
    goods.more()
  }

  // A tap that follows a long press is dropped before anything is reported.
  const open = Debounce((product: ShopGoods) => {
    if (isRecentLongPress())
      return
    const click = { ...about, 被点击商品ID: product.reportId }
    sendEvent('点击卖家商品')
    if (zone)
      homeFunnel.track('mercariProductClick', { ...click, 所属站点: 'MERCARI' })
    else
      searchFunnel.trackWithEvent('sellerDetailProductClick', click)
    const path = place.value.isTempSite ? templatePage : detailsPage
    // Built once for both the site value and the address below, so that the two agree.
    const data = { siteValue: site, id: product.id, ...zone ? homeFunnel.buildQuery(zone) : searchFunnel.buildQuery('seller') }
    syncSiteValueFromUrl({ path, data })
    uni.navigateTo({ url: addQuery(path, data), ...slideIn })
  })

  onShow(() => searchFunnel.trackWithEvent('sellerDetailPageView', { ...about, 来源页面: getSearchSourcePage() }))
  onShopKeyword((keyword) => {
    if (!zone)
      report('seller_detail_search_submit', { 搜索关键词: keyword })
    // The translation switch is read at the moment of the search and sent as 1 or 0.
    find({ keyword, toTranslate: Number(useSearch().openTranslate) })
  })

  return { place, goods, search, targetKeyword, report, sortByNewest, sortByPrice, toggleOnSale, searchStore, more, open }
}
