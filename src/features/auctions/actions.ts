/*
 * Carries out what a user can do with an auction bid: open its product or order, pay, cancel, or
 * bid at once. Cancelling and bidding at once both hand withRecheck a finder that looks for the
 * bid on the tab where success would have put it. Paying goes through toPreOrder, which takes any
 * prepared request.
 */
import type { PagedList } from '@/composables/loading/paging'
import type { AuctionTab } from '@/domain/auctions/status'
import type { PreOrderRequest } from '@/domain/cart/purchase'
import type { AuctionOrder } from '@/domain/orders/auctionOrder'
import { cancelAuctionOrder, delayToImmediate, getAuctionOrderList } from '@/api/auctions'
import { YahooPreOrder } from '@/api/marketCarts'
import { withRecheck } from '@/composables/loading/recheck'
import { whileLoading } from '@/composables/loading/whileLoading'
import { goDetail } from '@/composables/navigation/goDetail'
import { uigo } from '@/composables/navigation/uigo'
import { repayment } from '@/domain/auctions/rebid'
import { isPendingBid, PAGE_STATUS } from '@/domain/auctions/status'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { notePage } from '@/platform/topPage'
import { RequestError, showError } from '@/request/error'
import { useApp } from '@/store/app'
import { checkoutAddress } from '@/tracking/purchase/journey'

export function openProduct({ originSite, externalProductId, auctionsImage }: AuctionOrder) {
  useApp().setSiteValue('YAHOO-AUCTIONS')
  goDetail({ id: externalProductId, originSite, externalProductId, image: auctionsImage })
}

export function viewOrder({ orderNo }: AuctionOrder) {
  if (orderNo)
    uigo({ path: '/subPackages/pagesOther/order_details/index', data: { order_id: orderNo } })
  else
    tw($t('order_list.detailErrorById'))
}

/** Has the service prepare it, and opens its confirmation, which goes by the current site. */
export async function toPreOrder(request: PreOrderRequest, title = $t('service.processingInProgress')) {
  // Noted before the wait, because the user may leave meanwhile; then neither the current site nor
  // the page is changed under him.
  const isStillHere = notePage()
  const { preOrderNo } = await whileLoading(() => YahooPreOrder(request), title)
  if (!isStillHere())
    return
  useApp().setSiteValue(request.originSite!)
  uigo(checkoutAddress('/pages/users/order_confirm/index', { preOrderNo }))
}

export const goPayNew = (order: AuctionOrder) => toPreOrder(repayment(order), '支付中...')

/** The bid as it stands on that tab; nothing when it isn't there. */
async function findBid({ id }: AuctionOrder, biddingStatus: AuctionTab) {
  const { list } = await getAuctionOrderList({ version: 'V2', biddingStatus, page: 1, limit: 100 })
  return list?.find(bid => bid.id === id)
}

export async function cancelBid(order: AuctionOrder, list: PagedList<AuctionOrder>) {
  const findCancelled = () => findBid(order, PAGE_STATUS.CANCELED)
  try {
    // When it is refused, the bid has most likely been placed meanwhile.
    await whileLoading(() => withRecheck(() => cancelAuctionOrder(Number(order.id)), findCancelled, list.update), $t('service.processingInProgress'))
    // Reached only when withRecheck hasn't thrown, so a failed cancellation leaves the bid in the
    // list.
    tw($t('order_list.cancelSuccess'), 'success', 1500)
    list.remove(order)
  }
  catch (error) {
    // The error ends here, so a caller's await succeeds either way; bidNow lets its errors through
    // to the caller.
    showError(error, '取消订单失败')
  }
}

export async function bidNow(order: AuctionOrder, list: PagedList<AuctionOrder>) {
  async function place() {
    const { data, message } = await delayToImmediate(order.id)
    // An answer without data counts as a refusal. Throwing makes it a failure for withRecheck,
    // where a plain return would lead on to the success message.
    if (!data)
      throw new RequestError('refused', message || '操作失败')
    return data
  }
  async function findPlaced() {
    const bid = await findBid(order, PAGE_STATUS.AUCTION)
    // Being on this tab isn't enough: a bid that is still pending there gives false, and a missing
    // one undefined.
    return bid && !isPendingBid(bid)
  }
  await whileLoading(() => withRecheck(place, findPlaced, list.update), $t('common.loading'))
  tw($t('yahooDaily.bidSuccessfullyImmediately'), 'success', 1500)
  // The bid stays in the list here, unlike a cancelled one, so the list is updated instead of
  // losing an entry.
  list.update()
}
