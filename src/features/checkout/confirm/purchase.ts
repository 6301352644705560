import type { PreOrderInfo, PreOrderLoadResult } from '@/domain/orders/preOrder'
import type { PaySwitches } from '@/domain/payment/payment'
import type { OfferedPayType } from '@/domain/payment/payTypes'
import type { TextKey } from '@/locale'
import { getDefaultPayList, moveToFront, panelPayList, sheetPayList } from '@/domain/payment/payList'
import { isExactSite, isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { Sum } from '@/utils/decimal'

// What follows from the kind of a purchase.

export type OrderConfirmQuery = Partial<Record<
  'preOrderNo' | 'orderCartType' | 'orderType' | 'messageType' | 'addressId' | 'siteValue' | 'gsChain' | 'fromChain' | 'type',
  string
>>

interface Facts {
  /** The one that the address names, else that was current when the page opened. */
  site: string
  query: OrderConfirmQuery
  info?: Pick<PreOrderInfo, 'originSite' | 'mercariAuction' | 'isAuctionFixedPrice'>
  /** Once the order exists. */
  orderNo?: string
}

export function orderKindOf({ site, query, info, orderNo = '' }: Facts) {
  const isYahoo = isExactSite(site, 'YAHOO-AUCTIONS')
  const isMercariAuction = isSameSite(info?.originSite, 'mercari') && Boolean(info?.mercariAuction)
  const hasAuctionNumber = Boolean(query.preOrderNo?.startsWith('auction'))
  const isBid = isYahoo ? !info?.isAuctionFixedPrice : isMercariAuction
  return {
    isAgent: isExactSite(site, 'purchaseAgent'),
    isMessage: query.orderType === 'message' || orderNo.startsWith('message'),
    isYahoo,
    isMercariAuction,
    hasAuctionNumber,
    /** While unpaid it waits in the auction centre, not among the orders. */
    isAuction: isBid && (hasAuctionNumber || orderNo.startsWith('auctions')),
    isPaidAsAuction: (isYahoo || isMercariAuction) && orderNo.startsWith('auctions'),
  }
}

export type OrderKind = ReturnType<typeof orderKindOf>

/** The line of an auction shows the bid. */
export function linesOf({ orderDetailList, originSite, mercariAuction, auctionsPrice }: PreOrderInfo) {
  const isAuction = isSameSite(originSite, 'YAHOO-AUCTIONS') || (isSameSite(originSite, 'mercari') && mercariAuction)
  return orderDetailList.map((line, place) => isAuction && place === 0 ? { ...line, vipPrice: auctionsPrice } : line)
}

/** The goods with what their site charges. */
export const orderTotalPrice = ({ proTotalFee, freightFee, detailList, consumptionTaxPrice }: PreOrderInfo) =>
  Sum([proTotalFee, freightFee, consumptionTaxPrice, ...(detailList ?? []).map(({ value }) => value)])

/** The freight is the user's to say, so the service can't price it before the order. */
export const purchaseAgentTotalFee = ({ linkedFee, proTotalFee, photoSampleServiceTotalPrice }: PreOrderInfo, freight: number) =>
  Sum([linkedFee, proTotalFee, freight, photoSampleServiceTotalPrice])

export function freightLabel(site: string): TextKey {
  if ((['mercari', 'RAKUMA', 'PAYPAY'] as const).some(known => isExactSite(site, known)))
    return 'order_confirm.expressFee'
  return isExactSite(site, 'BUNJANG') ? 'goods_details.krFreight' : 'goods_details.jpyFreight'
}

/** Where the final price is still open, so is what a percentage takes off. */
export function discountNote({ site, query, info }: Facts): TextKey | undefined {
  if (isExactSite(site, 'YAHOO-AUCTIONS') && !info?.isAuctionFixedPrice)
    return 'order_confirm.orderConfirmDiscountNote2'
  if (isExactSite(site, 'mercari') && query.orderType === 'message' && query.messageType === '1')
    return 'order_confirm.orderConfirmDiscountNote1'
}

/** These come before the others, the last of them first, where the service gives equal weights. */
const leading: OfferedPayType[] = ['paypal', 'unionpay', 'antompay', 'weixin']

export const confirmPayList = (config: Omit<PreOrderLoadResult, 'orderInfoVo'>, { isMessage }: Pick<OrderKind, 'isMessage'>, lastPayType?: string | null) =>
  sheetPayList(leading.reduce(moveToFront, getDefaultPayList($t)), config, { lastPayType, hidePay: { jkopay: isMessage } })

export const agentPayList = (switches: PaySwitches, lastPayType?: string | null) =>
  panelPayList(getDefaultPayList($t), switches, { lastPayType, hidePay: { jkopay: true } })
