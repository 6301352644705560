/*
 * Finds the orders, parcels or products that a ticket can be about. `lookups` gives each subject a
 * function that sends the form's scope, the search text and the page to its service. The rows come
 * back as `Candidate`s, so a picker can treat all three alike and take `id` as the answer. A list
 * that the service leaves out counts as empty.
 */
import type { TicketOrder, TicketParcel } from '@/api/tickets'
import type { Subject } from '@/domain/tickets/form'
import type { TicketKind } from '@/domain/tickets/ticket'
import type { TextKey } from '@/locale'
import { getUserFootprint } from '@/api/footprints'
import { availablePackages, queryAvailableOrders } from '@/api/tickets'
import { $t } from '@/locale'
import { useApp } from '@/store/app'

/** An order, a parcel or a product as the picker lists it. */
export interface Candidate {
  /** The answer, when it is picked. */
  id: string
  time?: string
  status?: string
  picture?: string
  site?: string
  name?: string
  price?: number | string
  /**
   * The labels are already translated when they get here. Products have no facts, so the array may
   * be empty.
   */
  facts: [label: string, value: string][]
  /** The product of an order that can't be picked until its seller has been reminded. */
  toUrge?: { productId?: string }
}

/** What the form knows when its picker opens. */
export interface LookupScope {
  echatTag: TicketKind
  consultType: number | string
  orderId?: string
  /** Recent and earlier parcels have a tab each. */
  showOldAndNewPackages?: boolean
}

/**
 * `isHistory` matters to parcels alone; the other lookups ignore it.
 */
interface Search { keyword: string, isHistory: boolean }
type Lookup = (scope: LookupScope, search: Search, paging: { page: number, limit: number }) => Promise<{ list: Candidate[], totalPage: number }>

/**
 * The first product stands for the whole order. An order without products still gets its id, with
 * `-` as the product's number. `toUrge` is set even if the product's id is missing, because its
 * presence is what marks the order.
 */
function orderCandidate({ orderId, createTime, originSite, userUrgeShip, productList }: TicketOrder): Candidate {
  const { info, externalProductId: productId } = productList?.[0] ?? {}
  return {
    id: orderId,
    time: createTime,
    picture: info?.image,
    site: originSite,
    name: info?.productName,
    price: info?.price,
    facts: [[$t('common.commodityId'), productId || '-']],
    toUrge: userUrgeShip === 1 ? { productId } : undefined,
  }
}

/**
 * `web` goes before `originSite` as the site. A count of 0 days shows as `-`, just like a missing
 * one, while 3 shows as `3天`.
 */
const parcelCandidate = ({ transStr, orderStr, createdAt, statusTxt, image, web, originSite, weight, days }: TicketParcel): Candidate => ({
  id: transStr,
  time: createdAt,
  status: statusTxt,
  picture: image,
  site: web || originSite,
  facts: [
    [$t('service.productWeight'), `${weight}g`],
    [$t('service.storageDays'), days ? `${days}天` : '-'],
    [$t('service.transferTrackingNumber'), transStr || '-'],
    [$t('service.logisticsTrackingNumber'), orderStr || '-'],
  ],
})

const getOrderList: Lookup = async ({ echatTag, consultType }, { keyword }, paging) => {
  const { list, totalPage } = await queryAvailableOrders({ ...paging, echatTag, consultType, orderId: keyword })
  return { list: (list ?? []).map(orderCandidate), totalPage }
}

const getAvailablePackages: Lookup = async ({ echatTag, consultType, orderId = '' }, { keyword, isHistory }, paging) => {
  // The key is left out altogether, not sent as false, for users who aren't on the new transfer.
  const tab = useApp().userInfo.isNewTransfer ? { isHistory } : {}
  const { list, totalPage } = await availablePackages({ ...paging, echatTag, consultType, orderId, packageId: keyword, ...tab })
  return { list: (list ?? []).map(parcelCandidate), totalPage }
}

const getProductList: Lookup = async ({ echatTag, consultType }, { keyword }, paging) => {
  // `consultType` can also be text, hence the exact comparison with the number 1. Only then are
  // the footprints narrowed to one site.
  const site = echatTag === 'job_order' && consultType === 1 ? { originSite: 'mercari' } : {}
  const { list, totalPage } = await getUserFootprint({ ...paging, type: '0', footprintId: keyword, ...site })
  return { list: (list ?? []).map(({ footprintId: id, picture, name, price, originSite: site }) => ({ id, picture, name, price, site, facts: [] })), totalPage }
}

/**
 * Being a `Record` over `Subject`, this won't compile if a subject is added without its lookup.
 */
export const lookups: Record<Subject, { ask: Lookup, placeholder: TextKey }> = {
  order: { ask: getOrderList, placeholder: 'service.plsEnterOrderID' },
  package: { ask: getAvailablePackages, placeholder: 'service.plsEnterTransNo' },
  product: { ask: getProductList, placeholder: 'service.plsEnterProductID' },
}
