/*
 * Checks which buttons an order offers in its list row and in its details, and what lies near
 * them: the text of the parcel button, the request that sends an application again, and the
 * reading of tracking texts. Both button tables join the keys with spaces before comparing, so the
 * order of the buttons counts as well as their choice. They share the fixtures below, so a change
 * to one of these can affect rows in both.
 */
import type { OrderRecord } from './order'
import type { DetailsContext } from './orderButtons'
import { expect, it } from 'vitest'
import { agentPreOrder } from './agentOrder'
import { detailsButtons, listButtons } from './orderButtons'
import { packageManageText } from './parcel'
import { anOrder } from './testing'
import { aroundPhone, trackingLabels } from './tracking'

/**
 * The parcel's state belongs to the line, the rest to the order. `facts` are spread last and could
 * replace the status 6.
 */
const stored = (warehousePackagesStatus: number, facts: Partial<OrderRecord> = {}) => anOrder({ status: 6, ...facts }, { warehousePackagesStatus })
/**
 * A paid photo service that differs only in its refund: in the details, 0 hides the "photos"
 * button of a stored order, and 3 brings it back.
 */
const photos = (refundStatus: number) => ({ isPhotoSamples: true, photoSamples: { id: 1, serviceType: 3, totalPrice: 300, payStatus: 1, logo: 1, refundStatus } })
const unpaid = anOrder({ paid: false, payTime: undefined })
const failed = anOrder({}, { agencyPurchaseStatus: 3 })

// The number is the tab that the row stands in, handed on to `listButtons`; an order alone doesn't
// settle its buttons.
it.each<[string, OrderRecord, number, string]>([
  ['unpaid', unpaid, 0, 'cancel pay'],
  ['being bought', anOrder(), 1, 'photos remindLater'],
  ['long unsent', anOrder(photos(0), { isShowUrgeShip: true }), 1, 'remind'],
  ['not to be had', failed, 1, 'refund remindLater'],
  ['of the own store', anOrder({ originSite: 'SELFSTORE' }, { isShowUrgeShip: true }), 1, 'photos details'],
  ['from Korea', anOrder({ originSite: 'BUNJANG' }), 1, 'photos'],
  ['stored', stored(3), 6, 'photos parcel'],
  ['stored, its photographs given up', stored(3, { photoSamplesStatus: 15 }), 6, 'parcel'],
  ['being packed', stored(45), 6, 'parcel'],
  ['signed for', stored(44), 6, 'parcel receive'],
  ['on its way', anOrder({ status: 1 }), 2, 'logistics receive'],
  ['received', anOrder({ status: 2 }), 4, 'review logistics'],
  ['done', anOrder({ status: 3 }), 4, 'delete logistics'],
])('the row of an order that is %s', (_, order, tab, buttons) =>
  expect(listButtons(order, { tab, isNewTransfer: true }).join(' ')).toBe(buttons))

/**
 * Unlike `unpaid`, this clears the payment time but leaves `paid` as `anOrder` sets it.
 */
const application = (facts: Partial<OrderRecord>) => anOrder({ payTime: undefined, ...facts })

// Each context is laid over the defaults at the end. There the tab is NaN, which equals no number,
// so a row that names no tab can't match one by accident. `auditTab` has no default, and only the
// applications set it. Two rows for passed applications differ just in their number of lines: one
// line gives "orderAgain", two give "addToCart".
it.each<[string, OrderRecord, Partial<DetailsContext>, string]>([
  ['unpaid', unpaid, {}, 'cancel pay'],
  ['not to be had', failed, {}, 'refund'],
  ['not to be had, among the finished', failed, { tab: 4 }, ''],
  ['being bought', anOrder(), {}, 'photos'],
  ['being refunded', anOrder({ refundStatus: 1 }), {}, 'photos'],
  ['refunded', anOrder({ refundStatus: 2 }), {}, ''],
  ['not refunded, which the service may write as a text', anOrder({ refundStatus: '0' }), {}, 'photos'],
  ['photographed', stored(3, photos(0)), {}, 'parcel'],
  ['without its refunded photographs', stored(3, photos(3)), {}, 'photos parcel'],
  ['signed for', stored(44), {}, 'parcel receive'],
  ['signed for, in the older system', stored(44), { isNewTransfer: false }, 'parcel'],
  ['refunded in part', anOrder({ status: 1, refundStatus: 4 }), { isFromRefunds: true }, 'logistics'],
  ['being checked', application({}), { auditTab: 0 }, 'agentRefund'],
  ['passed', application({ auditStatus: 1 }), { auditTab: 1 }, 'orderAgain'],
  ['passed with two lines', application({ auditStatus: 1, orderInfoList: [...unpaid.orderInfoList, ...unpaid.orderInfoList] }), { auditTab: 1 }, 'addToCart'],
  ['adjusted', application({ auditStatus: 2, isShow: true, refundStatus: 2 }), { auditTab: 2 }, 'resubmit'],
  ['withdrawn', application({ refundStatus: 2 }), { auditTab: 3 }, ''],
])('the details of an order that is %s', (_, order, context, buttons) =>
  expect(detailsButtons(order, { tab: Number.NaN, isNewTransfer: true, isAgent: false, isFromRefunds: false, ...context }).join(' ')).toBe(buttons))

// State 5 shows that the system matters, and state 46 that the photo status does: 10 and 2 lead to
// different texts for the same parcel.
it.each([
  [5, undefined, false, 'goMould'],
  [5, undefined, true, 'orderListGoToPay'],
  [41, undefined, true, 'orderListGoToProcess'],
  [46, 10, true, 'goMould'],
  [46, 2, true, 'orderListPackageManagement'],
])('a parcel in state %i with photo status %s, new system %s, reads %s', (state, photoSamplesStatus, isNew, key) =>
  expect(packageManageText(stored(state, { photoSamplesStatus }), isNew)).toBe(`order_list.${key}`))

it('resubmits with what the staff changed, of which only the postage may be nothing', () => {
  // The price 0 counts as unchanged, so the ordered 2000 stays, while the postage 0 replaces 500.
  // The linked fee has no update and stays 200.
  const lines = anOrder({}, { freight: '500', linkedFee: 200, updatePrice: 0, updatePayPostage: 0, updateNumber: 3, listId: 7 }).orderInfoList
  expect(agentPreOrder(lines, { isAdjusted: true }).orderDetails).toMatchObject([{ price: 2000, freight: 0, linkedFee: 200, productNum: 3, listId: 7 }])
  // Unless adjusted, the staff's changes are ignored: the postage is the ordered "500", turned
  // into a number, and the quantity is 1 again.
  expect(agentPreOrder(lines).orderDetails).toMatchObject([{ freight: 500, productNum: 1 }])
})

it('reads tracking lines', () => {
  // The text mentions the delivery too, yet only the label for a signed parcel may come out.
  expect(trackingLabels('派送后已签收')).toEqual(['logisticsDetails.signedFor'])
  // The year has digits as well but must stay in the text around the number; joined, the pieces
  // give the whole line again.
  expect(aroundPhone('2026年，电话13900139000。')).toEqual(['2026年，电话', '13900139000', '。'])
})
