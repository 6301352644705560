import { uigo } from '@/composables/navigation/uigo'
import { getSellerId } from '@/domain/goods/seller'
import { useGoodsPage } from './page'

/** Which of the seller's counters was tapped: reviews, goods or bad reviews. */
export type SellerCounter = 'comment' | 'good' | 'band'

const counterTaps = { comment: '点击卖家评论数', good: '点击卖家商品数', band: '点击卖家差评数' }

/** Goods and sellers lead to one another without end, and each page that stays open costs memory. */
const mostPages = 5

function open(path: string, data: { id: string, originSite?: string }) {
  const go = () => uigo({ path, data })
  const { length } = getCurrentPages()
  if (length > mostPages)
    uni.navigateBack({ delta: length - 1, complete: () => setTimeout(go, 100) })
  else
    go()
}

/** The ways from a product to who sells it. */
export function useSellerPage() {
  const { entry: { site }, product: { goods }, lookUps: { seller, merchantData }, reports: { sendEvent, sendDetailEvent } } = useGoodsPage()
  const sellerId = () => getSellerId(goods.value!, seller.value)

  /** The site of a template page needn't be the current one. */
  const queryOf = (id: string) => ({ id, ...goods.value!.template && { originSite: site.value } })
  const hasNoPage = () => goods.value!.template && !sellerId()

  function goUserPage(kind?: SellerCounter) {
    if (hasNoPage())
      return
    if (kind)
      sendEvent(counterTaps[kind])
    if (kind === 'comment')
      sendDetailEvent('product_detail_review_view_click', { 卖家ID: sellerId() })
    open(kind === 'comment' || kind === 'band' ? '/pages/users/evaluate/index' : '/pages/users/sellerInfo/index', queryOf(sellerId()))
  }

  function visit(id: string) {
    sendEvent('点击卖家信息')
    sendDetailEvent('product_detail_seller_detail_click', { 卖家ID: id })
    open('/pages/users/sellerInfo/index', queryOf(id))
  }

  return {
    /** Opens the seller's reviews or goods. */
    goUserPage,
    /** A tap on the seller's card. */
    sellerClick: () => hasNoPage() || visit(sellerId()),
    /** A tap on the merchant who sells in the self-operated store. */
    goMerchantPage: () => visit(String(merchantData.value?.id ?? goods.value?.selfStore?.merchantId ?? '')),
  }
}
