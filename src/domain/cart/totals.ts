import type { FeeLine } from '../orders/order'
import type { SiteRecord } from '../sites/site'
import type { CartLine } from './cart'
import { Mul, Sum } from '@/utils/decimal'
import { isMercariShopsId } from '../links/marketLink'
import { getServiceByValue } from '../photoService/photoPlan'
import { findSiteByValue, isSameSite } from '../sites/siteList'
import { isOfOneSite } from './lineRules'

/** Lines of the help-buy list have their quantity in `number`. */
export interface PricedLine { price: number, cartNum?: number, number?: number }

export const goodsTotal = (lines: PricedLine[]) => Sum(lines.map(({ price, cartNum, number }) => Mul(Number(price) || 0, Number(cartNum ?? number) || 0)))

/** What the service adds for goods of one site. */
export interface Estimate { jpyFreight: number, commissionFee: number, detailList: FeeLine[] }
export const noEstimate: Estimate = { jpyFreight: 0, commissionFee: 0, detailList: [] }

/** Mercari's goods are photographed piece by piece. A line without a level pays nothing: that is not the level 0. */
function photoPriceOf(line: CartLine, isMainland: boolean): number {
  const { originSite, photoSamplesServiceType, servicePrice, cartNum } = line
  const price = isMainland ? getServiceByValue(String, originSite, photoSamplesServiceType ?? -1)?.servicePrice : servicePrice
  return Mul(price ?? 0, isSameSite(originSite, 'MERCARI') ? cartNum : 1)
}

export function cartTotals(lines: CartLine[], estimate: Estimate, isMainland: boolean) {
  const priceTotal = goodsTotal(lines)
  const servicePriceTotal = Sum(lines.map(line => photoPriceOf(line, isMainland)))
  const fees = [estimate.jpyFreight, estimate.commissionFee, ...estimate.detailList.map(({ value }) => value)]
  return { ...estimate, priceTotal, servicePriceTotal, totalFee: Sum([priceTotal, servicePriceTotal, ...fees]) }
}

export type CartTotals = ReturnType<typeof cartTotals>

/** The agent's charge and the postage count once for a line, whatever its quantity. */
export const helpBuyTotal = (lines: (PricedLine & { linkedFee: number, payPostage?: number })[]) =>
  Sum([goodsTotal(lines), ...lines.flatMap(({ linkedFee, payPostage }) => [linkedFee, payPostage])])

/** To the fen, or up to the whole yuan. */
export function inYuan(yen: number, rate: number | string | null | undefined, roundsUp: boolean): number {
  const yuan = Math.round(Mul(Mul(yen, Number(rate) || 0), 100)) / 100
  return roundsUp ? Math.ceil(yuan) : yuan
}

/** The freight of these lines is only known when they are ordered. */
export function isFreightCalInOrder(lines: CartLine[], sites: SiteRecord[]): boolean {
  if (!isOfOneSite(lines))
    return true
  if (isSameSite(lines[0]?.originSite, 'MERCARI'))
    return lines.some(({ externalProductId }) => isMercariShopsId(externalProductId ?? ''))
  return Boolean(findSiteByValue(sites, lines[0]?.originSite)?.isFreightCalWhenOrdering)
}
