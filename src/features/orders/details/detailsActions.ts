/*
 * Maps each button of an order's details to what it does with the order. Most entries are wrapped
 * in `reported`, which records the tap before the action runs. Cancelling, deleting and asking for
 * an agent's refund share one course: confirm, prepare the way out, send the request, then tell of
 * the success and leave. Receiving stays on the page and reloads it instead. The page supplies
 * `pay` and `reload`, and `reload` also goes to the requests for use after a failure.
 */
import type { OrderRecord } from '@/domain/orders/order'
import type { DetailsButton } from '@/domain/orders/orderButtons'
import { returnTo } from '@/composables/navigation/returnTo'
import { uigo } from '@/composables/navigation/uigo'
import { agentPreOrder } from '@/domain/orders/agentOrder'
import { $t } from '@/locale'
import { joinToCart } from '@/modules/helpBuy/list'
import { refundApplication } from '@/modules/helpBuy/refund'
import { submitToAgent } from '@/modules/helpBuy/submit'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { ask, askToCancel, askToDelete, askToReceive, cancelOrder, deleteOrder, goLogistics, goParcel, goPhotoPurchase, goRefundForm, markOrdersChanged, receiveOrder } from '../actions'
import { fromHere, tellAndGo } from '../leaving'
import { openChat } from './support'

type Action = (order: OrderRecord) => unknown

const goUserCentre = () => uigo({ type: 'noBackGo', path: '/pages/my/index' })

/**
 * Returns what the action returns, so a caller can await the tap and catch its errors. The report
 * counts taps, including those whose confirmation is then declined.
 */
const reported = (text: string, action: Action): Action => (order) => {
  pointReport.pageReport(text)
  return action(order)
}

/**
 * Serves two buttons: resubmitting passes `isAdjusted` as true, ordering again as false. Without a
 * `goConfirm` from `submitToAgent` nothing further opens.
 */
async function applyAgain({ orderInfoList }: OrderRecord, isAdjusted: boolean) {
  const goConfirm = await submitToAgent(agentPreOrder(orderInfoList, { isAdjusted }), 'center')
  goConfirm?.(isAdjusted ? { type: 'resubmit' } : {})
}

const addToCart = ({ proxyPurchaseNo = '' }: OrderRecord) => joinToCart(proxyPurchaseNo)

interface Page {
  /** As the address has it. */
  tabStatus?: string
  /**
   * Comes from the page, since the payment sheet is part of it.
   */
  pay: Action
  reload: () => Promise<unknown>
}

/** What the buttons at the foot of an order's details do. */
export function detailsActions({ tabStatus, pay, reload }: Page): Record<DetailsButton, Action> {
  async function cancel(order: OrderRecord) {
    if (!await askToCancel())
      return
    // A second report, beside the one for the tap: the two together show how many confirm.
    pointReport.pageReport('确认取消订单')
    // Made before the request, as the user may have moved to another page by the time it ends.
    const leave = fromHere(goUserCentre)
    // If this rejects, the success message and the leaving are skipped, and the error goes to the
    // caller.
    await cancelOrder(order, reload)
    await tellAndGo($t('order_list.cancelSuccess'), leave)
  }

  async function erase(order: OrderRecord) {
    if (!await askToDelete())
      return
    const leave = fromHere(goUserCentre)
    await deleteOrder(order, reload)
    await tellAndGo($t('order_list.deleteSuccess'), leave, { icon: 'success' })
  }

  // Not wrapped in `reported`: its report is sent here, after the confirmation, so declined taps
  // are not counted. The order must have both numbers, because the `!` below checks nothing at run
  // time.
  async function agentRefund({ purchaseAgentId, proxyPurchaseNo }: OrderRecord) {
    if (!await ask($t('purchasingAgent.areUSureApplyRefund')))
      return
    pointReport.pageReport('点击按钮_申请退款')
    const leave = fromHere(() => returnTo('/subPackages/pages/purchasingAgent/order_center/index'))
    await refundApplication({ purchaseAgentId: purchaseAgentId!, proxyPurchaseNo: proxyPurchaseNo! }, reload)
    // Not awaited, so the success message does not wait for the page to load.
    reload()
    await tellAndGo($t('common.refundSuccessful'), leave, { duration: 1000 })
  }

  async function receive(order: OrderRecord) {
    if (!await askToReceive())
      return
    await receiveOrder(order, reload)
    tw($t('order_details.actionSuccess'))
    // The user stays on this page, so the list has to be told separately that its orders are out
    // of date.
    markOrdersChanged()
    await reload()
  }

  // The `Record` type asks for an entry for every `DetailsButton`: a new button without one fails
  // the type check.
  return {
    cancel: reported('取消订单', cancel),
    pay: reported('点击按钮_确认支付', pay),
    refund: reported('点击按钮_申请退款', goRefundForm),
    delete: reported('点击按钮_删除订单', erase),
    photos: reported('点击按钮_申请服务', order => goPhotoPurchase(order, tabStatus)),
    logistics: reported('点击按钮_查看物流', goLogistics),
    receive: reported('点击按钮_确认收货', receive),
    // The language is chosen at the tap, from the user's data as it stands then.
    parcel: order => goParcel(order, { lang: useApp().userInfo.areaCode === 'CN' ? 'chs' : 'cht' }),
    agentRefund,
    resubmit: order => applyAgain(order, true),
    orderAgain: reported('点击按钮_再来一单', order => applyAgain(order, false)),
    addToCart: reported('点击按钮_加入购物车', addToCart),
    // The client has no page for a group purchase; the staff can tell how it stands.
    group: openChat,
  }
}
