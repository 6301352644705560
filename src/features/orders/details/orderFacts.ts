/*
 * Turns an order into the labelled lines shown on the cards of its details: payment, basics,
 * refunds and parcel. Each exported builder takes the order and, except for the link, the context,
 * lists its lines in the order of display, and writes those that depend on a condition as
 * `condition && line`, leaving it to `facts` to sort out the ones that failed. An `auditTab` marks
 * an application under audit, which shows other lines than an order does. Nothing is stored or
 * requested here; the taps attached to some lines copy a text or start a call.
 */
import type { Fact } from '../facts'
import type { OrderRecord, RefundRecord } from '@/domain/orders/order'
import type { DetailsContext } from '@/domain/orders/orderButtons'
import type { BuiltInSite } from '@/domain/sites/site'
import { mallHost } from '@/config/configs'
import { formatNumberWithCommas } from '@/domain/money/price'
import { firstLine, hasOwnPhotos, isSentOn, refundStatusOf } from '@/domain/orders/orderButtons'
import { RefundStatus } from '@/domain/orders/states'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { yen } from '@/locale/money'
import { callNumber } from '@/platform/phoneCall'
import { addQuery } from '@/utils/address'
import { Sum } from '@/utils/decimal'
import { copyAndReport } from '../actions'
import { facts } from '../facts'
import { isPaidInYuan, showsYuan, unitOf, whole, yuanHint } from '../money'
import { snapshotPage } from '../pages'

// The lines of the cards of an order's details.

type Context = Pick<DetailsContext, 'auditTab' | 'isAgent'>

/**
 * Looks at the order and at its first line, as either may name the site.
 */
const isFrom = (order: OrderRecord, site: BuiltInSite) => isSameSite(order.originSite, site) || isSameSite(firstLine(order).originSite, site)

/**
 * `reportedAs` gives tracking a fixed name where the label is translated and would differ by
 * language. A missing value is shown and copied as an empty text.
 */
const copied = (label: string, value = '', reportedAs = label): Fact => ({ label, value, sign: 'copy', tap: () => copyAndReport(value, reportedAs) })

/**
 * Before payment several services are added up: totals of 300 and 500 give 800. With a single
 * service, or once paid, the total in `photoSamples` counts, or 0 if there is none.
 */
function photoFee({ paid, photoSamples, photoSamplesList }: OrderRecord): number {
  const services = photoSamplesList ?? []
  return !paid && services.length > 1 ? Sum(services.map(({ totalPrice }) => totalPrice)) : photoSamples?.totalPrice ?? 0
}

export function paymentFacts(order: OrderRecord, { auditTab, isAgent }: Context): Fact[] {
  // Compared with undefined, not tested for truth, so that a tab of 0 counts as an audit too.
  const isAudit = auditTab !== undefined
  const { proTotalPrice, convertProTotalPrice, couponId, couponPrice, payPostage, consumptionTaxPrice, useIntegral, deductionPrice, commissionFee } = order
  const isOrdinary = !isAudit && !isAgent
  const goods = `${formatNumberWithCommas(whole(proTotalPrice))}${unitOf(order)}${yuanHint(showsYuan(order) && convertProTotalPrice)}`
  // `Number(...) > 0` leaves out fees that are absent (NaN is not greater than 0) as well as a
  // text such as '0.00', which would pass a plain test for truth. Postage has two lines that
  // exclude each other: the ordinary one, shown when above 0, and the agent's, shown in any case.
  // The agent's service charge is on the order itself during an audit, and on its first line
  // otherwise.
  return facts(
    { label: $t('order_details.productAmount'), value: goods },
    isOrdinary && couponId && { label: '优惠券抵扣', value: `-${yen(couponPrice)}` },
    isOrdinary && Number(payPostage) > 0 && { label: $t('common.shipping'), value: yen(payPostage) },
    Number(consumptionTaxPrice) > 0 && isFrom(order, 'YAHOO-AUCTIONS') && { label: $t('yahooDaily.japaneseConsumptionTax'), value: yen(consumptionTaxPrice) },
    Number(useIntegral) > 0 && { label: $t('common.creditPoints'), value: `-${yen(deductionPrice)}` },
    isFrom(order, 'SURUGA') && commissionFee && { label: '通贩手续费', value: yen(commissionFee) },
    !isAudit && hasOwnPhotos(order) && { label: $t('common.StoragePhotoServiceFee'), value: yen(photoFee(order)) },
    ...(order.detailList ?? []).map(({ key, value }) => ({ label: key, value: yen(value) })),
    isAgent && { label: $t('InternationalFreight.serviceCharge').replace('：', ''), value: yen(isAudit ? order.linkedFee : firstLine(order).linkedFee) },
    isAgent && { label: $t('order_confirm.expressFee'), value: yen(payPostage) },
  )
}

/** The web mall's pages decode their address twice. */
export function snapshotLink(order: OrderRecord): string {
  const { productId, pwd = '' } = firstLine(order)
  // `pwd` is encoded here before it goes to `addQuery`: 'a&b' is handed over as 'a%26b', so that
  // one decoding still leaves it whole.
  return addQuery(mallHost + snapshotPage, { product_id: productId, pwd: encodeURIComponent(pwd) })
}

function goodsId(order: OrderRecord): Fact {
  const { originSite, originSiteType, externalProductId, externalProductUrl } = firstLine(order)
  // For such an order the same number is labelled as that of an application form. The site is read
  // from the order, the type from its first line.
  const isApplication = isSameSite(order.originSite, 'SELFSTORE') && originSiteType === 'PURCHASE_AGENT'
  const label = $t(isApplication ? 'purchasingAgent.applicationFormNumber' : 'common.commodityId')
  // For Rakuten the address of the goods is shown and copied in place of an id. Tracking gets the
  // same name in either case.
  return copied(label, isSameSite(originSite, 'RAKUTEN') ? externalProductUrl : externalProductId, '商品ID')
}

export function basicFacts(order: OrderRecord, { auditTab, isAgent }: Context): Fact[] {
  const isAudit = auditTab !== undefined
  const { orderId, auditStatus, createTime, payTypeStr, payType, rate, proxyPurchaseNo, mark, originSite } = order
  const paidBy = payTypeStr || payType
  // During an audit the order number appears once `auditStatus` is 1; the application number is
  // there throughout. In the snapshot line the second `value` replaces the text on show, while the
  // tap made by `copied` still holds the link: the user sees the words for copying and gets the
  // address.
  return facts(
    (!isAudit || auditStatus === 1) && copied($t('common.orderNumber'), orderId),
    { label: $t('common.orderTime'), value: createTime },
    paidBy && { label: $t('common.payWay'), value: paidBy },
    showsYuan(order) && rate && { label: $t('order_details.payExchangeRate'), value: `${$t('common.oneYen')} ≈ ${rate} ${$t('common.CNY')}` },
    isAudit && copied($t('purchasingAgent.applicationFormNumber'), proxyPurchaseNo),
    isAudit && { label: $t('purchasingAgent.PAremarks2'), value: mark || $t('order_confirm.none') },
    !isAgent && goodsId(order),
    !isAudit && { ...copied($t('common.transactionSnapshot'), snapshotLink(order), '交易快照链接'), value: $t('alipay_invoke.clickCopy') },
    isSameSite(originSite, 'BUNJANG') && { label: $t('notes.orderTitle1'), value: firstLine(order).productPurchaseRemark || '-' },
  )
}

const refundState = (isDone: boolean) => $t(isDone ? 'user_return_list.refunded' : 'user_return_list.refundInProgress')

function recordFacts(record: RefundRecord): Fact[] {
  const { refundTime, refundReason, refundRemark, refundStatus, refundType, actualRefundJpy, actualRefundAmount, currency, refundIntegral } = record
  // Any status but 'SUCCESS' reads as in progress. A manual refund adds its mark after the state,
  // so a finished one shows both texts with a space between.
  const state = `${refundState(refundStatus === 'SUCCESS')}${refundType === 'MANUAL' ? ` ${$t('order_details.manualRefund')}` : ''}`
  // The amount line depends on `actualRefundAmount` but prints `actualRefundJpy` in yen. The
  // former appears beside it as a hint when the currency is CNY.
  return facts(
    { label: $t('order_details.refundTime'), value: refundTime },
    refundReason && { label: $t('common.saleCause'), value: refundReason },
    refundRemark && { label: $t('goods_return.explain'), value: refundRemark },
    refundStatus && { label: $t('purchasingAgent.refundStatus'), value: state },
    Number(actualRefundAmount) > 0 && { label: $t('goods_return.saleMoney'), value: yen(actualRefundJpy) + yuanHint(currency === 'CNY' && actualRefundAmount) },
    refundIntegral && { label: $t('order_details.refundPoints'), value: refundIntegral },
  )
}

/** A group for each refund. */
export function refundFacts(order: OrderRecord, { auditTab }: Context): Fact[][] {
  const isAudit = auditTab !== undefined
  const { refundRecords, refundReasonWap, refundReasonWapExplain, refundPrice, convertRefundPrice, convertPayPrice, payType } = order
  const refundStatus = refundStatusOf(order)
  // An order without a refund gets no group at all, not an empty one.
  if (!refundStatus)
    return []
  // The records, one group apiece, take precedence. An audit, or an order without records, falls
  // through to a single group made from the order's own fields.
  if (!isAudit && refundRecords?.length)
    return refundRecords.map(recordFacts)
  // Here any status other than pending reads as refunded, unlike in a record, where success must
  // be stated. The hint in yuan needs a converted payment, a way of paying in yuan and a converted
  // refund; if one is missing, `yuanHint` gets a falsy value.
  return [facts(
    !isAudit && refundReasonWap && { label: $t('common.saleCause'), value: refundReasonWap },
    !isAudit && refundReasonWapExplain && { label: $t('goods_return.explain'), value: refundReasonWapExplain },
    { label: $t('purchasingAgent.refundStatus'), value: refundState(refundStatus !== RefundStatus.pending) },
    { label: $t('goods_return.saleMoney'), value: yen(refundPrice) + yuanHint(convertPayPrice && isPaidInYuan(payType) && convertRefundPrice) },
  )]
}

/**
 * `deliveryId` changes its meaning with the type: a parcel number to copy for 'express', a phone
 * number to call for 'send'. An unknown or absent type adds no lines.
 */
function deliveryFacts({ deliveryType, deliveryName, deliveryId = '' }: OrderRecord): Fact[] {
  const way = $t('order_details.deliveryWay')
  switch (deliveryType) {
    case 'express': return [
      { label: way, value: $t('order_details.shipments') },
      { label: $t('order_details.company'), value: deliveryName },
      copied($t('order_details.expressNumber'), deliveryId, '快递单号'),
    ]
    case 'send': return [
      { label: way, value: $t('order_details.delivery') },
      { label: $t('order_details.deliveryName'), value: deliveryName },
      { label: $t('common.phone'), value: `${deliveryId} ${$t('order_details.call')}`, sign: 'phone', tap: () => callNumber(deliveryId) },
    ]
    case 'fictitious': return [{ label: $t('order_details.virtualShipments'), value: $t('order_details.longMsg') }]
    default: return []
  }
}

export function parcelFacts(order: OrderRecord, { auditTab }: Context): Fact[] {
  const { warehousePackagesTransNo: number, warehousePackagesStatusDesc: state } = firstLine(order)
  // One of the two is enough for the card: a parcel with a state but no number yet still shows its
  // state.
  if (auditTab !== undefined || !(number || state))
    return []
  // The conditional spread takes in the whole `isSentOn` choice, so the delivery lines come last,
  // and not before the order is sent on.
  return facts(
    number && copied($t('common.TranshipmentOrder'), number),
    state && { label: $t('order_details.parcelStatus'), value: state },
    ...isSentOn(order) ? deliveryFacts(order) : [],
  )
}
