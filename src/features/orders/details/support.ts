/*
 * Leads from an order to customer service, either to a ticket page that carries the order's
 * identifiers or to a chat. The tab on which the order was found picks the ticket page's folder
 * and takes part in deciding whether there are tickets at all. Both ways end in `serviceTransfer`.
 */
import type { OrderRecord } from '@/domain/orders/order'
import { serviceTransfer } from '@/composables/navigation/customerService'
import { cdnUrl } from '@/config/pictures'
import { firstLine, OrderTab } from '@/domain/orders/orderButtons'
import { languageName } from '@/locale'
import { useSetting } from '@/store/setting'
import { addQuery } from '@/utils/address'

const aboutOrder = { label: 'service.orderInquiry2', folder: 'order-pages' } as const
const aboutParcel = { label: 'service.packageConsultation', folder: 'package-pages' } as const
const aboutSales = { label: 'service.salesConsultation', folder: 'sales-pages' } as const

/**
 * A tab without an entry gets no ticket page in `openTicket`, though `ticketTopic` still answers
 * `aboutOrder` for it.
 */
const topics: Partial<Record<number, typeof aboutOrder | typeof aboutParcel | typeof aboutSales>> = {
  [OrderTab.unpaid]: aboutOrder,
  [OrderTab.paid]: aboutOrder,
  [OrderTab.onItsWay]: aboutParcel,
  [OrderTab.atWarehouse]: aboutParcel,
  [OrderTab.photosToConfirm]: aboutParcel,
  [OrderTab.done]: aboutSales,
}

/** What a ticket about an order is about follows from the tab that it was found on. */
export const ticketTopic = (tab: number) => topics[tab] ?? aboutOrder

export function openTicket(order: OrderRecord, tab: number) {
  const { orderId } = order
  // NaN stands for an address without a tab: it gets a ticket about the order in whatever
  // language. A known tab also needs the current language to be in `workOrderEnv`.
  const hasTickets = Number.isNaN(tab) || (topics[tab] && useSetting().workOrderEnv.includes(languageName))
  if (!hasTickets)
    return serviceTransfer(1, { msg: `来源_订单详情_${orderId}` })
  const { externalProductId, warehousePackagesTransNo: packageId } = firstLine(order)
  const path = `/subPackages/service/${ticketTopic(tab).folder}/${languageName}`
  const data = { externalProductId, packageId, orderId }
  return serviceTransfer(2, { url: addQuery(path, data), data, path })
}

export function openChat(order: OrderRecord) {
  const { originSite = '', orderId, payTime = '', payPrice } = order
  return serviceTransfer(1, { cardType: 2, originSite, imageUrl: cdnUrl(firstLine(order).image), orderId, payTime, payPrice })
}
