import type { PreOrder } from '@/api/marketCarts'
import type { PreOrderRequest } from '@/domain/cart/purchase'
import { mercariPreOrderApi, preOrderApi } from '@/api/preOrders'
import { notePage } from '@/platform/topPage'
import { errorCodeOf, showError } from '@/request/error'
import { checkoutAddress } from './journey'

type Kind = PreOrderRequest['preOrderType']
type Lines = PreOrderRequest['orderDetails']

declare module 'vue' {
  interface ComponentCustomProperties { $Order: typeof Order }
}

/** Tells the user why nothing was prepared; a price that has changed is for the caller to tell. */
function refuse(error: unknown): never {
  if (errorCodeOf(error) !== 'AUCTIONS_PRICE_CHECK')
    showError(error, '系统繁忙，请重试')
  throw error
}

/** Opens the confirmation of a purchase as soon as the service has prepared it, unless the user has left the page by then. */
async function handOff(preparing: Promise<PreOrder>, journey: { fromChain?: string, gsChain?: string }): Promise<PreOrder> {
  const isStillHere = notePage()
  uni.showLoading({ title: 'loading', mask: true })
  const order = await preparing.finally(uni.hideLoading).catch(refuse)
  if (isStillHere())
    uni.navigateTo({ url: checkoutAddress('/pages/users/order_confirm/index', { preOrderNo: order.preOrderNo, orderCartType: 1, ...journey }) })
  return order
}

/** Buying without the cart: pages name the goods, the user confirms. */
export const Order = {
  getPreOrder: (preOrderType: Kind, orderDetails: Lines, originSite = 'default', gsChain?: string) =>
    handOff(preOrderApi({ preOrderType, orderDetails, originSite }), { gsChain }),

  /** An auction whose price has changed since the bid rejects without a toast. */
  getMercariPreOrder: (preOrderType: Kind, orderDetails: Lines, fromChain?: string, gsChain?: string) =>
    handOff(mercariPreOrderApi({ preOrderType, orderDetails }), { fromChain, gsChain }),

  /** Lists wait for this before they open a product of Mercari. At present there is nothing to wait for. */
  goShopDetail: async (_product?: object, _userId?: number | string | null) => {},
}
