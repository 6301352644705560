/*
 * Reports the tap, then describes the product in a message and a card for the chat, with picture
 * and price from the chosen variant and the title from the product.
 */
import type { GoodsPage } from './page'
import { serviceTransfer } from '@/composables/navigation/customerService'
import { cdnUrl } from '@/config/pictures'
import { goodsIds } from '@/domain/goods/ids'

/** Opens the chat with customer service, which is shown the product as the user has chosen it. */
export function kefuClick({ entry: { site, askedId }, product: { goods }, selection: { productSelect }, reports: { sendEvent, sendDetailEvent } }: GoodsPage) {
  sendEvent('点击联系客服')
  sendDetailEvent('product_detail_service_click')
  // Needs a loaded product: `productSelect` is there whenever `goods` is, and without them the
  // destructuring throws.
  const { originSite, title } = goods.value!
  const { image, price } = productSelect.value!
  const { chat, chatCard } = goodsIds(goods.value!, productSelect.value!, askedId.value)
  serviceTransfer(1, {
    msg: `来源_商品详情_${site.value}_${chat}`,
    cardType: 1,
    originSite: originSite || site.value,
    imageUrl: cdnUrl(image),
    productId: chatCard,
    productPrice: price,
    productName: title,
  })
}
