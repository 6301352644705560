/*
 * Turns a page's route into the short name that its reports carry. The route comes from the caller
 * or, failing that, from the page in front, and is looked up in a fixed table. Several routes may
 * share one name, as the login pages do, so a name can't be turned back into a route.
 */
import { topPage } from '@/platform/topPage'

/** What reports call the pages that have a name of their own. */
const names: Record<string, string> = {
  'pages/index/index': 'index',
  'subPackages/search/search/index': 'search',
  'subPackages/pagesOther/goods_list/index': 'searchList',
  'pages/site/index': 'site',
  'pages/order_addcart/index': 'cart',
  'pages/my/index': 'mine',
  'subPackages/pagesOther/goods_cate/goods_cate': 'cate',
  'subPackages/pagesOther/goods_details/index': 'goods',
  'pages/users/order_confirm/index': 'orderConfirm',
  'pages/users/order_list/index': 'orderList',
  'subPackages/pagesOther/order_details/index': 'orderInfo',
  'pages/users/user_get_coupon/index': 'getCoupon',
  'pages/users/user_coupon/index': 'userCoupon',
  'pages/users/user_info/index': 'userInfo',
  'pages/users/newLogin/index': 'login',
  'pages/users/newLogin/newLogin': 'login',
  'pages/users/newLogin/activeLogin': 'login',
  'pages/users/app_update/app_update': 'setting',
  'pages/users/user_money/index': 'userMoney',
  'pages/users/user_sgin/index': 'signIn',
  'pages/users/user_bill/index': 'userBill',
  'pages/users/user_integral/index': 'userIntegral',
  'pages/users/user_sgin_list/index': 'signInLogList',
  'pages/users/user_payment/index': 'balance',
  'pages/users/sellerInfo/index': 'seller',
  'pages/users/evaluate/index': 'sellerEvaluate',
  'subPackages/pagesOther/order_pay_status/index': 'orderPayResult',
  'subPackages/pagesOther/payResult/index': 'orderPayResult',
  'subPackages/pagesOther/informationCenter/index': 'messageCenter',
  'pages/activity/rank_climbing/index': 'rankClimbing',
  'subPackages/pagesB/membershipLevel/index': 'membershipLevelIndex',
}

/** The name under which a page reports: its own, else its address; "unknown" before any page is open. */
export function getPathName(route?: string): string {
  // The lookup is exact: 'pages/my/index' gives "mine", but with a leading slash it would miss the
  // table and be returned as it stands. An empty route isn't replaced by the page in front, since
  // `??` lets it pass, and ends as "unknown".
  try {
    const address = route ?? topPage()
    return names[address] ?? (address || 'unknown')
  }
  catch {
    // Reporting must go on even if the page in front can't be read, so a throw gives the same name
    // as an empty route.
    return 'unknown'
  }
}
