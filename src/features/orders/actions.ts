import type { OrderRecord } from '@/domain/orders/order'
import type { UnpaidOrder } from '@/modules/payment/sheet'
import { reactive } from 'vue'
import { deleteRefundOrder, getOrderDetail, getOrderList, orderCancel, orderDel, orderTake } from '@/api/orders'
import { withRecheck } from '@/composables/loading/recheck'
import { goTransport, openOldPage } from '@/composables/navigation/transfer'
import { uigo } from '@/composables/navigation/uigo'
import { goWebView } from '@/composables/navigation/webPages'
import { copyText } from '@/composables/ui/copy'
import { confirm } from '@/composables/ui/dialogs'
import { safeSetStorageSync } from '@/config/storage'
import { firstLine, OrderTab } from '@/domain/orders/orderButtons'
import { forwardingTab, olderForwardingTab, parcelStatusOf } from '@/domain/orders/parcel'
import { OrderStatus } from '@/domain/orders/states'
import { orderTypeOf } from '@/domain/payment/resultAddress'
import { findSiteByValue } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { isRequestError } from '@/request/error'
import { useApp } from '@/store/app'
import { useQuickBuy } from '@/store/quickBuy'
import { pointReport } from '@/tracking/pointReport'
import { logisticsPage, photoPurchasePage, refundFormPage } from './pages'

// What the order list and the details do alike.

/** The order list loads again when it is next shown. */
export const markOrdersChanged = () => safeSetStorageSync('showorder', true)

/** What is from none of our sites, the purchasing agent has bought. */
export const siteOf = ({ originSite }: Pick<OrderRecord, 'originSite'>) => findSiteByValue(useApp().rawSiteData, originSite)?.value ?? 'purchaseAgent'

// `reload` shows how the orders stand after a failure: most likely they have moved on, and with them what can be done.
type Change = (order: OrderRecord, reload: () => unknown) => Promise<unknown>

/** A service that is busy refuses to show an order too, and one that was paid meanwhile has only left its tab. */
async function isGone({ id, orderId }: OrderRecord, tab: number): Promise<boolean> {
  const isShown = await getOrderDetail(orderId).catch(error => !isRequestError(error, 'refused'))
  return !isShown && !(await getOrderList({ type: tab, keyword: orderId, page: 1, limit: 20 })).list?.some(order => order.id === id)
}

const removeFrom = (tab: number, call: (id: number) => Promise<unknown>): Change => (order, reload) =>
  withRecheck(() => call(order.id), () => isGone(order, tab), reload)

export const cancelOrder = removeFrom(OrderTab.unpaid, orderCancel)
export const deleteOrder = removeFrom(OrderTab.done, id => orderDel(id, 1))
export const deleteRefund = removeFrom(OrderTab.refunds, deleteRefundOrder)

const received: number[] = [OrderStatus.received, OrderStatus.completed]
export const receiveOrder: Change = ({ id, orderId }, reload) =>
  withRecheck(() => orderTake(id), async () => received.includes((await getOrderDetail(orderId)).status), reload)

export const ask = (text: string, title = $t('common.tips')) => confirm({ title, text, confirmText: $t('common.define') })
export const askToCancel = () => ask($t('order_list.confirmCancelOrder'))
export const askToDelete = () => ask($t('order_list.deleteOrder'))
export const askToReceive = () => ask($t('order_details.comfirmReceiveContent'), $t('order_details.comfirmReceive'))

export const goRefundForm = ({ orderId }: OrderRecord) => uigo({ path: refundFormPage, data: { orderId } })
export const goLogistics = ({ orderId }: Pick<OrderRecord, 'orderId'>) => uigo({ path: logisticsPage, data: { orderId } })

export function goPhotoPurchase(order: OrderRecord, tab?: number | string) {
  safeSetStorageSync('serviceItem', { ...firstLine(order), id: order.orderId, status: order.status })
  uigo({ path: photoPurchasePage, data: { tab_status: tab } })
}

interface OlderPages {
  lang: 'chs' | 'cht'
  /** For a parcel in a state that they have no tab for. */
  fallbackTab?: number
}

/** Opens the forwarding service where the order's parcel is. */
export function goParcel(order: OrderRecord, { lang, fallbackTab }: OlderPages) {
  const { userInfo } = useApp()
  const status = parcelStatusOf(order)
  const isKorean = order.originSite === 'BUNJANG'
  if (isKorean || userInfo.isNewTransfer)
    return goTransport(forwardingTab(status), isKorean ? 'KOREA_01' : 'JAPAN_01')
  const current = olderForwardingTab(status) ?? fallbackTab
  openOldPage('package/package', { transNo: firstLine(order).warehousePackagesTransNo, lang, status: 'mpWeixin', current }, goWebView)
}

export function copyAndReport(text: string, label: string) {
  copyText(text)
  pointReport.pageReport(`点击复制_${label}`)
}

/** What a page hands to its `PaymentSheet`. */
export function usePaySheet() {
  const sheet = reactive({ isShown: false, order: undefined as UnpaidOrder | undefined, open })

  function open({ orderId, payPrice, storeCouponPayType }: OrderRecord, payCall?: UnpaidOrder['payCall']) {
    sheet.order = { orderNo: orderId, amount: payPrice, orderType: orderTypeOf(orderId), payCall, storeCouponPayType: storeCouponPayType || 'all' }
    sheet.isShown = true
    // A first payment may be what lets the user buy at once.
    const quickBuy = useQuickBuy()
    if (!quickBuy.config?.eligible)
      quickBuy.clearConfig()
  }
  return sheet
}
