import type { ListedProduct } from '@/domain/product/product'
import { goDetail } from '@/composables/navigation/goDetail'
import { useApp } from '@/store/app'
import { useHome } from '@/store/home'
import { reportHomeFeedClick } from '@/tracking/funnels'
import { Debounce } from '@/utils/debounce'

/** Tells the home page's funnel when the card stands in one of its lists, and gives the entry that the purchase begins with. */
function reportClick(product: ListedProduct, fromChain: string) {
  const { activeCategoryName } = useHome()
  if (fromChain.startsWith('home_featured'))
    return reportHomeFeedClick('recommend', product, activeCategoryName)
  return fromChain.startsWith('recommend_') ? reportHomeFeedClick('category', product, activeCategoryName) : ''
}

/** Of several cards that are tapped at once, one opens. */
export const openProduct = Debounce((product: ListedProduct, fromChain: string) => {
  // Some pages of goods show them for the current site.
  useApp().setSiteValue(product.originSite ?? '')
  goDetail(product, { fromChain, homeEntry: reportClick(product, fromChain) })
})
