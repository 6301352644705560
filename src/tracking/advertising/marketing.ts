/*
 * Passes what happens in the client on to marketing services and to the point reports. An event
 * given to logEvent is renamed for each service it is meant for, while a registration goes on as a
 * bare call without its values. Paid orders reach only appsflyer, and the invite functions only
 * pointReport. Nothing is kept between calls.
 */
import type { OrderRecord } from '@/domain/orders/order'
import { appsflyer, facebookMarketing } from '@/platform/marketing'
import { getSysInfo } from '@/platform/systemInfo'
import { pointReport } from '../pointReport'
import { getPreviousRoute } from '../route'
import { reportRegister } from './conversions'

type Values = Record<string, unknown>

/** Each service has a prefix of its own in place of "logKey_" and "logValue_". */
const renamed = (prefix: string, key: string, values: Values) =>
  [key.replace('logKey_', prefix), Object.fromEntries(Object.entries(values).map(([name, value]) => [name.replace('logValue_', prefix), value]))] as const

type Target = 'appsflyer' | 'facebook' | 'adAttribution' | 'xhs'

export const statistics = {
  /** Tells one event to the marketing services, each in its own words. */
  logEvent(key: string, values: Values = {}, targets: 'all' | Target | Target[] = 'all') {
    // A single name and a list are treated alike, as flat() makes 'xhs' and ['xhs'] the same; an
    // empty list reaches nobody.
    const isFor = (target: Target) => targets === 'all' || [targets].flat().includes(target)
    if (isFor('appsflyer'))
      appsflyer.logEvent(...renamed('af_', key, values))
    if (isFor('facebook'))
      facebookMarketing.logEvent(...renamed('meta_', key, values))
    // One condition for both names, so a list with both still reports once. "logKey_register"
    // matches, "logKey_regist" does not.
    if ((isFor('adAttribution') || isFor('xhs')) && /regist(?:er|ration)/i.test(key))
      reportRegister()
  },
}

/** For an order that comes back paid from PayPal. Who bought is nothing to advertisers. */
export function reportCompletePurchase({ payPrice, proTotalPrice, orderId, orderInfoList: lines }: OrderRecord) {
  appsflyer.logEvent('af_complete_purchase', {
    af_revenue: payPrice,
    af_price: proTotalPrice,
    af_content_id: lines.map(line => line.externalProductId).join(),
    af_originsite: lines.map(line => line.originSite).join(),
    af_currency: 'JPY',
    af_quantity: lines.reduce((sum, line) => sum + line.cartNum, 0),
    af_order_id: orderId,
    af_uid: getSysInfo().deviceId ?? '',
  })
}

export const reportInviteButtonClick = (user?: { userCode?: string }, buttonName = '') =>
  pointReport.event('referral_invite_button_click', { inviter_user_id: String(user?.userCode ?? ''), button_name: buttonName })

const inviteSources: Partial<Record<string, string>> = {
  'pages/my/index': 'mine',
  'pages/index/index': 'index',
  'pages/index-bak/index': 'index',
  'subPackages/pagesB/anniversary/index': 'anniversary',
}

export function reportInvitePageView(query: Partial<Record<string, string>>) {
  const previous = getPreviousRoute()
  // Empty values fall through as missing ones do: with an empty page_view and from "share" the
  // source is "share". A previous route without an entry in inviteSources is told as it stands.
  const source = query.page_view || query.from || query.source || inviteSources[previous] || previous || 'activity_landing'
  pointReport.event('referral_page_view', { page_view: source })
}
