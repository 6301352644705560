import type { GoodsPage } from './page'
import { serviceTransfer } from '@/composables/navigation/customerService'
import { cdnUrl } from '@/config/pictures'

/** Opens the chat with customer service, which is shown the product as the user has chosen it. */
export function kefuClick({ entry: { site, askedId }, product: { goods }, selection: { productSelect }, reports: { sendEvent, sendDetailEvent } }: GoodsPage) {
  sendEvent('点击联系客服')
  sendDetailEvent('product_detail_service_click')
  const { originSite, title } = goods.value!
  const { image, price } = productSelect.value!
  // The chat service wants an id that is an address spelled without slashes.
  const productId = askedId.value.replaceAll('://', '__h__').replaceAll('/', '__d__')
  serviceTransfer(1, {
    msg: `来源_商品详情_${site.value}_${productId}`,
    cardType: 1,
    originSite: originSite || site.value,
    imageUrl: cdnUrl(image),
    productId,
    productPrice: price,
    productName: title,
  })
}
