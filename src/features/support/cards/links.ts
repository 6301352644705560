/*
 * Opens the parcel, order or product that a ticket is about, and marks the list's state as worth
 * keeping just before leaving it.
 */
import type { TicketRecord } from '@/domain/tickets/ticket'
import { goOldTransport, goTransport } from '@/composables/navigation/transfer'
import { uigo } from '@/composables/navigation/uigo'
import { safeSetStorageSync } from '@/config/storage'
import { detailsPage, templatePage } from '@/domain/links/goodsPage'
import { findSiteByValue, isSameSite } from '@/domain/sites/siteList'
import { useApp } from '@/store/app'

// The ways from a ticket to what it is about. Nothing there changes a ticket, so the list needn't load again.

const keepListState = () => safeSetStorageSync('workOrderListKeepState', true)

export function toPackage({ originSite, tabIndex }: TicketRecord) {
  keepListState()
  const isKorean = isSameSite(originSite, 'BUNJANG')
  // Parcels from BUNJANG take the new way whatever the user's record says; for the others
  // `isNewTransfer` decides.
  if (isKorean || useApp().userInfo.isNewTransfer)
    goTransport(tabIndex, isKorean ? 'KOREA_01' : 'JAPAN_01')
  else
    goOldTransport(tabIndex)
}

export function toOrder({ productId }: TicketRecord) {
  keepListState()
  uigo({ path: '/subPackages/pagesOther/order_details/index', data: { order_id: productId, status: '已支付' } })
}

export function toProduct({ productId, originSite }: TicketRecord) {
  const site = findSiteByValue(useApp().siteData, originSite)
  // An unknown site gives no page to open. The mark isn't set then, since the user stays in the
  // list.
  if (!site)
    return
  keepListState()
  uigo({ path: site.isTempSite ? templatePage : detailsPage, data: { id: productId, siteValue: site.value } })
}
