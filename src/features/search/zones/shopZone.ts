import type { ListedProduct } from '@/domain/product/product'
import { onShow } from '@dcloudio/uni-app'
import { ref } from 'vue'
import { goDetail } from '@/composables/navigation/goDetail'
import { useQuery } from '@/composables/navigation/query'
import { onShopKeyword } from '@/modules/searchHeader/shopKeyword'
import { getSearchSourcePage, homeFunnel, reportZone, searchFunnel } from '@/tracking/funnels'
import { pointReport } from '@/tracking/pointReport'
import { Debounce } from '@/utils/debounce'

interface Zone {
  entry: 'shops_surugaya' | 'collezie'
  /** What reports say of it as a seller. */
  seller: { 卖家ID: string, 所属站点: string }
  /** Goods are opened by a user who came from the home page. */
  reportHomeClick: (goods: ListedProduct, keyword: string) => void
  reload: () => void
}

/** What the zones of one shop share: their keyword, their reports and the way to their goods. */
export function useShopZone({ entry, seller, reportHomeClick, reload }: Zone) {
  const isFromHome = homeFunnel.resolveEntry(useQuery().gsChain) === entry
  const keyword = ref('')

  function find(text: string) {
    keyword.value = text
    reload()
  }

  onShow(() => {
    if (isFromHome)
      reportZone(entry)
    else
      searchFunnel.trackWithEvent('sellerDetailPageView', { ...seller, 来源页面: getSearchSourcePage() })
  })

  onShopKeyword((text) => {
    if (!isFromHome)
      pointReport.event('seller_detail_search_submit', { ...seller, 搜索关键词: text })
    find(text)
  })

  const open = Debounce((goods: ListedProduct) => {
    const { originSite, externalId, id } = goods
    if (isFromHome)
      reportHomeClick(goods, keyword.value)
    else
      searchFunnel.trackWithEvent('sellerDetailProductClick', { ...seller, 所属站点: originSite || seller.所属站点, 被点击商品ID: externalId || id || '' })
    goDetail(goods, isFromHome ? { homeEntry: entry } : { searchEntry: 'seller' })
  }, 1000)

  return { keyword, find, open }
}
