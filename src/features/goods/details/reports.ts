import type { Entry } from './entry'
import type { Product } from './product'
import type { Selection } from './selection'
import type { Goods } from '@/domain/goods/goods'
import type { PointParams } from '@/tracking/pointReport'
import { onLoad, onUnload } from '@dcloudio/uni-app'
import { computed, ref } from 'vue'
import { getFreight } from '@/domain/goods/freight'
import { productStatusType } from '@/domain/goods/statusType'
import { viewFactsOf } from '@/domain/goods/template/labels'
import { $t } from '@/locale'
import { useSearch } from '@/store/search'
import { markHomeDetailReturn } from '@/tracking/funnels'
import { pointReport } from '@/tracking/pointReport'
import { reportDetailShowChain, reportDetailView } from '@/tracking/purchase/goodsDetailTrack'

/** Suruga-ya's shop on Mercari, whose visitors are counted apart. */
const surugaShop = 'YoUQXX6TT8X6C47LxjRZbH'

/** What the page reports of itself, and how its widgets report taps. */
export function useReports({ site, askedId, options }: Entry, { goods }: Product, { productSelect, isPickerOpen }: Selection) {
  const isScrolled = ref(false)
  const cptProductId = computed(() => goods.value?.cptProductId ?? askedId.value)
  let isViewReported = false

  function send(text: string, msg: string, more?: PointParams) {
    const isToSuruga = text === '点击卖家卡片进入店铺按钮' && goods.value?.seller.shopId === surugaShop
    pointReport.event('goods', { type: `${site.value}_${isToSuruga ? '点击卖家卡片进入煤炉骏河屋店铺' : text}`, siteValue: site.value, msg, ...more })
  }

  function reportView(shown: Goods) {
    if (isViewReported)
      return
    isViewReported = true
    if (shown.mercari?.auction)
      pointReport.event('detail_mercariAuction_煤炉拍卖商品访问')
    const facts = shown.template
      ? viewFactsOf(shown, productSelect.value!, $t)
      : { productType: productStatusType(shown, $t), category: shown.category, freight: getFreight(shown, productSelect.value!, $t) }
    reportDetailView({ ...options.value, searchValue: useSearch().searchValue }, { goodsId: shown.cptProductId, site: site.value, ...facts })
  }

  onLoad((query = {}) => reportDetailShowChain(query, query.id))
  onUnload(markHomeDetailReturn)

  const reports = {
    /** The product's id as users and reports see it, also before its record has come. */
    cptProductId,
    /** The page is scrolled so far that its bar is solid; set by the frame, for `sendEventScroll`. */
    isScrolled,
    /** Reports a tap: "点击…". */
    sendEvent: (text: string, message = '无') => send(text, message),
    /** The same with how the page stands. */
    sendEventScroll: (text: string, message = '无') =>
      send(text, message, { scrollType: isPickerOpen.value ? '加购框展示时' : isScrolled.value ? '页面下滑后' : '页面未滚动' }),
    /** Reports an event of its own name, with the product and its site. */
    sendDetailEvent: (name: `product_${string}`, more?: PointParams) => pointReport.event(name, { 商品ID: cptProductId.value, 所属站点: site.value, ...more }),
  }
  return { reports, reportView }
}
