import { uigo } from '@/composables/navigation/uigo'
import { getSellerId } from '@/domain/goods/seller'
import { useGoodsPage } from './page'

/** Which of the seller's counters was tapped: reviews, goods or bad reviews. */
export type SellerCounter = 'comment' | 'good' | 'band'

const counterTaps = { comment: '点击卖家评论数', good: '点击卖家商品数', band: '点击卖家差评数' }

/** Goods and sellers lead to one another without end, and each page that stays open costs memory. */
const mostPages = 5

function open(path: string, id: string) {
  const go = () => uigo({ path, data: { id } })
  const { length } = getCurrentPages()
  if (length > mostPages)
    uni.navigateBack({ delta: length - 1, complete: () => setTimeout(go, 100) })
  else
    go()
}

/** The ways from a product to who sells it. */
export function useSellerPage() {
  const { goods, seller, merchantData, sendEvent, sendDetailEvent } = useGoodsPage()
  const sellerId = () => getSellerId(goods.value!, seller.value)

  function goUserPage(kind?: SellerCounter) {
    if (kind)
      sendEvent(counterTaps[kind])
    if (kind === 'comment')
      sendDetailEvent('product_detail_review_view_click', { 卖家ID: sellerId() })
    open(kind === 'comment' || kind === 'band' ? '/pages/users/evaluate/index' : '/pages/users/sellerInfo/index', sellerId())
  }

  function visit(id: string) {
    sendEvent('点击卖家信息')
    sendDetailEvent('product_detail_seller_detail_click', { 卖家ID: id })
    open('/pages/users/sellerInfo/index', id)
  }

  return {
    /** Opens the seller's reviews or goods. */
    goUserPage,
    /** A tap on the seller's card. */
    sellerClick: () => visit(sellerId()),
    /** A tap on the merchant who sells in the self-operated store. */
    goMerchantPage: () => visit(String(merchantData.value?.id ?? goods.value?.selfStore?.merchantId ?? '')),
  }
}
