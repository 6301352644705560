/*
 * Decides what a tap on a message does and how the message looks in the list. `jumpOf` only
 * describes the target and leaves the navigation to its caller; messages of the kind ORDER go
 * through `orderJump`, the remaining ones through `servicePage`, once tickets and the rule shared
 * by both are dealt with. An undefined result means that the message leads nowhere. Icon and arrow
 * are worked out separately from the same fields, so a new jump type may need a change in each.
 */
import type { Message } from '@/api/notices'
import type { Icon } from '@/components/app-icon/icons'
import { findSiteByValue } from '@/domain/sites/siteList'
import { $t } from '@/locale'

export const MessageKind = { ORDER: 1, SERVICE: 2, TICKET: 4 } as const

export type Jump
  = | { to: 'page', path: string, data?: Record<string, unknown>, site?: string }
    | { to: 'ticket', url: string }
    | { to: 'parcels' }

const orderList = '/pages/users/order_list/index'
const orderDetails = '/subPackages/pagesOther/order_details/index'

const page = (path: string, data?: Record<string, unknown>) => ({ to: 'page', path, data } as const)

/** These also match when the jump type comes as a text; all others only as numbers. */
const orderTabs: Partial<Record<number, Record<string, number>>> = {
  10: { status: 6, sub_status: 3 },
  11: { status: 6, sub_status: 5 },
  12: { status: 6, sub_status: 11 },
  13: { status: 2 },
}

const statusTexts = ['common.warehoused', 'user_return_list.refunded', 'informationCenter.refundFailure'] as const

function orderJump({ jumpType, orderId, orderStatus }: Message): Jump | undefined {
  // The tabs come before the check for an order id, since they open a list rather than one order.
  const tab = orderTabs[Number(jumpType)]
  if (tab)
    return page(orderList, tab)
  if (jumpType === 14)
    return { to: 'parcels' }
  if (jumpType === 15)
    return page('/pages/users/user_return_list/index')
  if (!orderId)
    return
  if (jumpType === 4)
    return page('/subPackages/pages/auction/index', { statusId: orderStatus })
  // Status 1 is the first text, so 2 gives 'user_return_list.refunded'; outside 1 to 3 there is
  // none.
  const status = statusTexts[Number(orderStatus) - 1]
  return page(orderDetails, { order_id: orderId, status: status && $t(status), tab_status: jumpType === 1 ? 1 : 'null' })
}

type Site = Readonly<{ value: string, isTempSite?: boolean }>

function servicePage({ jumpType, orderId, externalProductId: id, originSite, sellerId }: Message, sites: readonly Site[]) {
  switch (jumpType) {
    case 1: return page(orderDetails, { order_id: orderId, tab_status: 1 })
    case 2: {
      const site = findSiteByValue(sites, originSite)
      return page(site?.isTempSite ? '/subPackages/pagesOther/goods_details/template' : '/subPackages/pagesOther/goods_details/index', { id })
    }
    case 3: return page('/pages/users/sellerInfo/index', { id: sellerId })
    case 4: return page('/pages/users/user_coupon/index')
    case 7: return page('/pages/users/user_subscribe_setting/index')
  }
}

/** Among the order messages stand some about notes to sellers, which a tap neither opens nor marks. */
export const isInert = ({ orderId }: Message, list: number) => list === MessageKind.ORDER && Boolean(orderId?.includes('message'))

/** Where a message leads from the list of a kind; `site` becomes the current one first. The order of the rules matters. */
export function jumpOf(message: Message, list: number, sites: readonly Site[]): Jump | undefined {
  const { msgType, jumpType, externalUrl, originSite } = message
  // The list decides here, whatever the message's own type; further down it is `msgType` that
  // counts.
  if (list === MessageKind.TICKET)
    return externalUrl ? { to: 'ticket', url: externalUrl } : undefined
  // Stands before the split by type, so that order and service messages share it.
  if (jumpType === 6)
    return page('/subPackages/pages/purchasingAgent/order_center/index', { type: 2 })
  if (msgType === MessageKind.ORDER)
    return orderJump(message)
  const target = servicePage(message, sites)
  // An order's details are opened without a change of site.
  return target && { ...target, site: jumpType === 1 ? undefined : originSite }
}

/** Whether a message gets an arrow. That is only a hint: every tap goes to the rules above. */
export function isClickableMessage({ jumpType, serviceType }: Message): boolean {
  if (jumpType === 2)
    return !serviceType || serviceType === 2
  // 0 is a jump type too, hence the comparison with an empty text instead of a check for truth.
  return jumpType === 5 ? !serviceType : (jumpType ?? '') !== ''
}

const MESSAGE_ICON_MAP: Partial<Record<number, Icon>> = {
  2: 'badge-percent',
  3: 'store',
  4: 'ticket-percent',
  5: 'gift',
  6: 'bell-ring',
  7: 'bell-ring',
  8: 'clipboard-list',
  9: 'message-circle',
  10: 'circle-check',
  11: 'circle-x',
}

export function getMessageIcon({ msgType, jumpType, serviceType }: Message): Icon {
  if (msgType === MessageKind.ORDER)
    return jumpType === 4 ? 'gavel' : 'package'
  if (msgType === MessageKind.SERVICE && !jumpType && serviceType === 1)
    return 'bell-ring'
  // A missing `serviceType` counts as 1 here. The test has to precede the map, where 1 has no icon
  // and would end as a megaphone.
  if (msgType === MessageKind.SERVICE && jumpType === 1 && (serviceType ?? 1) === 1)
    return 'camera'
  return MESSAGE_ICON_MAP[serviceType ?? 0] ?? 'megaphone'
}
