/*
 * Picks the button below the outcome of a payment and carries out the moves away from the page.
 * `mainAction` only chooses a text and a `go` callback; nothing is navigated or reported until
 * that is called. Orders of an agent lead back to where they came from or to the agent's order
 * list, other orders to their details or the page set for their type. The storage keys
 * `PA_ListInfo` and `PA_orderFrom` carry over from the agent's order, so the moment at which they
 * are read or removed matters.
 */
import type { PaymentResultManager } from './manager'
import type { OrderType } from '@/domain/payment/resultAddress'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { uigo } from '@/composables/navigation/uigo'
import { homePage } from '@/config/pages'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { $t } from '@/locale'
import { addressBelow } from '@/platform/topPage'
import { pointReport } from '@/tracking/pointReport'
import { addQuery } from '@/utils/address'

// Where the result page leads.

const balancePage = '/pages/users/user_money/index'
const orderDetailsPage = '/subPackages/pagesOther/order_details/index'
const agentOrdersPage = '/subPackages/pages/purchasingAgent/order_center/index'

const orderDetails = (orderId: string, type?: string) =>
  addQuery(orderDetailsPage, { order_id: orderId, type, tab_status: 'orderDetail' })

/**
 * Types that aren't listed open the plain order details.
 */
const ORDER_DETAIL_ROUTES: Partial<Record<OrderType, (orderId: string, isSuccess: boolean) => string>> = {
  message: () => '/subPackages/pages/myMessage/newIndex',
  recharge: () => balancePage,
  yahoo_auctions: (_, isSuccess) => `/subPackages/pages/auction/index?statusId=${isSuccess ? 0 : 4}`,
  subscribe: () => '/subPackages/pagesB/subscribe/index?current=2&from=payResult',
  sgdg: orderId => orderDetails(orderId, 'auditOrder'),
}

export function goHome() {
  pointReport.pageReport('支付结果_点击回首页按钮')
  uni.switchTab({ url: homePage })
}

export const handlePageBack = () => getCurrentPages().length > 1 ? uni.navigateBack() : goHome()

function goOrderDetails({ orderType, orderId, orderData, isSuccess }: PaymentResultManager) {
  ensureLogin()
  pointReport.pageReport('支付结果_点击查看订单按钮')
  const below = addressBelow()
  // If the target already lies below, going back avoids a second copy of it. A recharge is matched
  // by page alone, other orders also by the order id in the address.
  if (orderType === 'recharge' ? below.startsWith(balancePage) : below.startsWith(orderDetailsPage) && below.includes(orderId))
    return uigo('back')
  const path = ORDER_DETAIL_ROUTES[orderType]?.(orderId, isSuccess) ?? orderDetails(orderId)
  uigo({ type: orderData?.payType === 'cardpay' ? 'goto' : 'closePageGo', path })
}

/** Back to where the agent's order came from. After a provider's page, that isn't simply the page below. */
export function goBackPreOrder({ orderData }: Pick<PaymentResultManager, 'orderData'>) {
  pointReport.pageReport('手工代购支付结果_点击按钮_返回')
  if (orderData?.payType !== 'paypal' && orderData?.payType !== 'cardpay') {
    removeStorageSync('PA_ListInfo')
    return uigo('back')
  }
  const from = getStorageSync('PA_orderFrom')
  // Read before it is overwritten: 'none' makes the origin count for a single return, unless it is
  // set again.
  safeSetStorageSync('PA_orderFrom', 'none')
  // Returning to the form is the one way out that leaves `PA_ListInfo` in storage.
  if (from === 'info')
    return uigo({ type: 'closePageGo', path: '/subPackages/pages/purchasingAgent/fill_in_info/index' })
  removeStorageSync('PA_ListInfo')
  if (from === 'center')
    uigo({ type: 'closePageGo', path: agentOrdersPage })
  else
    uni.switchTab({ url: '/pages/order_addcart/index' })
}

export function goToAuditList() {
  pointReport.pageReport('手工代购支付结果_点击按钮_查看待审核列表')
  removeStorageSync('PA_ListInfo')
  uigo({ type: 'noBackGo', path: agentOrdersPage })
}

/** The one button below the outcome. */
export function mainAction(result: PaymentResultManager): { text: string, go: () => unknown } {
  // A success and the state 'error' both lead to the list; the other errors offer the way back.
  if (result.isSGDG && !result.isDirectPurchase) {
    // An order that may be paid isn't to be filled in again.
    return result.hasError && result.state !== 'error'
      ? { text: $t('appDialog.back'), go: () => goBackPreOrder(result) }
      : { text: $t('purchasingAgent.lookList'), go: goToAuditList }
  }
  // Without an order number there are no details to open.
  if (result.isDirectPurchase && !result.orderData?.orderNo)
    return { text: $t('common.back'), go: goHome }
  return { text: $t(result.orderType === 'message' ? 'common.lookMessage' : 'common.lookOrder'), go: () => goOrderDetails(result) }
}

export function goVip({ orderId, orderData }: PaymentResultManager) {
  pointReport.pageReport('支付结果_点击查看成长值按钮')
  // The sign is dropped, so '-5' is reported as 5, and a missing or unreadable value as 0.
  pointReport.event('pay_result_growth_click', { order_id: orderId, growth_value: Math.abs(Number(orderData?.experience)) || 0 })
  uigo({ path: '/subPackages/pagesB/membershipLevel/newVip', data: { from: 'payResult' } })
}
