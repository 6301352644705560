/*
 * Gives each button of an order's row its action: it reports the tap, asks where the step needs a
 * yes, then calls the service or opens a page. Cancelling, deleting and receiving end in `remove`,
 * which takes the row off the list and counts the tabs anew. The list supplies the view, the rows
 * and the reports; the page supplies the layers for paying and for the answer to a reminder.
 */
import type { OrderList } from './useOrderList'
import type { OrderRecord } from '@/domain/orders/order'
import type { ListButton } from '@/domain/orders/orderButtons'
import { urgeShip } from '@/api/orders'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { firstLine } from '@/domain/orders/orderButtons'
import { olderForwardingTab } from '@/domain/orders/parcel'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { errorMessage } from '@/request/error'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { askToCancel, askToDelete, askToReceive, cancelOrder, deleteOrder, goLogistics, goParcel, goPhotoPurchase, goRefundForm, receiveOrder, siteOf } from '../actions'
import { orderDetailsPage } from '../pages'
import { rowStatus } from './rowTexts'

interface Layers {
  pay: (order: OrderRecord) => void
  showReminded: (message: string) => void
}

/** What a row of the order list and its buttons do. */
export function rowActions(list: OrderList, layers: Layers): Record<ListButton, (order: OrderRecord) => unknown> {
  const { view, orders, report } = list

  /** For what takes the order off this tab. */
  async function remove(order: OrderRecord, change: Promise<unknown>, message: string) {
    // A failed change throws here, so the row stays and no success is told.
    await change
    tw(message, 'success')
    orders.remove(order)
    // Not waited for. The fresh counts become the ones that the next showing of the list compares
    // with, so this removal alone does not make it load again.
    list.recount()
  }

  function details(order: OrderRecord) {
    const { orderId, originSite, orderStatus, storeCouponPayType } = order
    if (!orderId)
      return tw($t('order_list.detailErrorById'))
    // The report gets the text that the row shows, which on the warehouse's tabs is the parcel's
    // state; the address below gets the order's own `orderStatus`.
    const status = rowStatus(order, view.tab) || orderStatus
    pointReport.event('order_item_click', { 订单号: orderId, 订单状态: status, 所属站点: originSite })
    useApp().setSiteValue(siteOf(order))
    report(`点击进入订单详情_${siteOf(order)}`)
    uigo({ path: orderDetailsPage, data: { order_id: orderId, status: orderStatus, tab_status: view.tab, storeCouponPayType, tabSelect: 'orderDetail' } })
  }

  async function cancel(order: OrderRecord) {
    report('点击取消订单')
    if (!order.id)
      return tw($t('order_list.cancelOrderError'))
    // Of the three questions, this is the only one whose refusal is reported too.
    if (!await askToCancel())
      return report('弹窗_放弃取消订单')
    report('弹窗_确认取消订单')
    // The cancelling is handed over as a function so that it starts under the loading sign.
    // `remove` receives the promise and tells of success only after it.
    await remove(order, whileLoading(() => cancelOrder(order, list.update), $t('order_list.inCancel')), $t('order_list.cancelSuccess'))
  }

  async function erase(order: OrderRecord) {
    report('点击按钮_删除订单')
    if (!await askToDelete())
      return
    report('弹出确认_删除订单')
    await remove(order, deleteOrder(order, list.update), $t('order_list.deleteSuccess'))
  }

  async function receive(order: OrderRecord) {
    report('点击按钮_确认收货')
    if (!await askToReceive())
      return
    report('确认收货弹窗_确认')
    await remove(order, receiveOrder(order, list.update), $t('order_details.actionSuccess'))
  }

  async function remind(order: OrderRecord) {
    const { orderId, originSite, payTime } = order
    const names = { 订单号: orderId ?? '', 所属站点: originSite ?? '' }
    report('点击按钮_提醒卖家发货')
    pointReport.event('order_remind_ship_click', names)
    try {
      const { message } = await urgeShip({ originSite, orderNo: orderId, externalProductId: firstLine(order).externalProductId, orderTime: payTime })
      pointReport.event('order_remind_ship_result', { ...names, 结果: 'success', 失败错误码: '' })
      // The service's own message comes first; the fixed text fills in for an empty one.
      layers.showReminded(message || $t('informationCenter.iHaveRemindedTheSellerToShip'))
    }
    catch (error) {
      pointReport.event('order_remind_ship_result', { ...names, 结果: 'fail', 失败错误码: errorMessage(error, '') })
      // Thrown on after the report, so that the failure still reaches whoever called the action.
      throw error
    }
  }

  // Reports before acting, and passes on the action's result so that a caller can wait for it.
  const reported = (text: string, action: (order: OrderRecord) => unknown) => (order: OrderRecord) => {
    report(text)
    return action(order)
  }

  // The return type asks for an action for every `ListButton`: a button added there does not
  // compile until it has one here.
  return {
    details,
    review: details,
    cancel,
    delete: erase,
    receive,
    remind,
    remindLater: reported('点击灰色按钮_提醒卖家发货', () => tw($t('informationCenter.canTShip'))),
    pay: reported('点击按钮_立即付款', layers.pay),
    photos: reported('点击按钮_申请服务', order => goPhotoPurchase(order, view.tab)),
    logistics: reported('点击按钮_查看物流', goLogistics),
    parcel: reported('点击按钮_操作发货', order => goParcel(order, { lang: 'chs', fallbackTab: olderForwardingTab(Number(list.packageStatus())) ?? 0 })),
    // Reports directly, without the tab's name that `list.report` puts in front.
    refund(order) {
      pointReport.pageReport('点击按钮_申请退款')
      goRefundForm(order)
    },
  }
}
