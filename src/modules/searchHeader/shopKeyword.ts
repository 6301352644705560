import { onShow } from '@dcloudio/uni-app'
import { uigo } from '@/composables/navigation/uigo'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { getCurrentRoute, getPreviousRoute } from '@/tracking/route'

// A shop has its keyword entered on another page, which leaves it in storage and goes back.

const shopRoutes = ['pages/users/sellerInfo/index', 'subPackages/search/shopsSuruga/index', 'subPackages/search/siteColleize/index']
const lifetime = 5000

export const openShopSearch = (searchValue = '') => uigo({ path: '/pages/users/sellerInfo/search', data: { searchValue } })

/** Does nothing unless the page below is a shop. */
export function returnShopKeyword(keyword: string) {
  const sourceRoute = getPreviousRoute()
  if (!shopRoutes.includes(sourceRoute))
    return
  safeSetStorageSync('searchKeywordFromSearchPage', { keyword, timestamp: Date.now(), isReset: !keyword, sourceRoute })
  uigo('back')
}

/** An empty keyword asks for all goods again. */
export function onShopKeyword(search: (keyword: string) => void) {
  onShow(() => {
    const left = getStorageSync('searchKeywordFromSearchPage')
    if (!left || Date.now() - left.timestamp >= lifetime || left.sourceRoute !== getCurrentRoute())
      return
    removeStorageSync('searchKeywordFromSearchPage')
    search(left.keyword)
  })
}
