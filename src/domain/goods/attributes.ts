import type { DetailLine, MercariAuction, YahooAuction } from '../product/product'
import type { Goods } from './goods'
import type { SelectedSku } from './selection'
import { groupThousands } from '../money/price'
import { siteTraits } from '../sites/traits'

export type AttributeText
  = | `common.${'category' | 'JPY'}`
    | `goods_details.${'releaseTime' | 'mediateDay' | '3to5Days' | 'saleCycle' | 'deliveryCycle' | 'deliveryArea'}`
    | `mercariAuction.${'bidCount' | 'numberText' | 'startingPrice' | 'startTime' | 'endTime' | 'japanTime'}`
    | `yahooDaily.${AuctionRule | 'yes' | 'no' | 'lotQuantity' | 'startingPriceRange' | 'startTime' | 'endTime' | 'japanTime'}`
    | `yahooDaily.${'japaneseConsumptionTax' | 'getABidPrice'}`
type TextOf = (key: AttributeText) => string

export type AuctionRule = 'automaticExtension' | 'earlyTermination'

/** One thing that is told of a product. */
export interface Fact {
  label: string
  value: string
  /** Follows the value, and is never stressed. */
  unit?: string
  isStressed?: boolean
  /** The rule that a mark beside the label explains. */
  rule?: AuctionRule
}

export const fact = (label: string, value?: string | number | null, more?: Partial<Fact>): Fact => ({ label, value: String(value ?? ''), ...more })

/** Without those that have nothing to say. */
export const told = (facts: (Fact | false | undefined)[]) => facts.filter((one): one is Fact => Boolean(one && one.value))

/** The detail line in which a site names a fee of its own. */
export const siteFeeOf = ({ site, detailList }: Goods) => detailList.find(({ code }) => code && code === siteTraits[site]?.feeCode)

export const taxOf = ({ yahoo }: Goods, textOf: TextOf) =>
  yahoo?.isShop ? fact(textOf('yahooDaily.japaneseConsumptionTax'), textOf('yahooDaily.getABidPrice')) : undefined

const detailFacts = (lines: DetailLine[]) => lines.map(({ key, value }) => fact(key, value))

function yahooFacts(auction: YahooAuction, textOf: TextOf): Fact[] {
  const ruleFact = (rule: AuctionRule, holds: unknown) => fact(textOf(`yahooDaily.${rule}`), textOf(holds ? 'yahooDaily.yes' : 'yahooDaily.no'), { rule })
  const time = { unit: textOf('yahooDaily.japanTime') }
  return [
    ruleFact('automaticExtension', auction.autoExpand),
    ruleFact('earlyTermination', auction.termination),
    fact(textOf('yahooDaily.lotQuantity'), auction.number),
    fact(textOf('yahooDaily.startingPriceRange'), auction.startingPrice),
    fact(textOf('yahooDaily.startTime'), auction.startTime, time),
    fact(textOf('yahooDaily.endTime'), auction.endTime, time),
  ]
}

function mercariFacts({ bidCount, startingPrice, startTime, endTime }: MercariAuction, textOf: TextOf): Fact[] {
  const stressed = (unit: string) => ({ unit, isStressed: true })
  const time = stressed(`（${textOf('mercariAuction.japanTime')}）`)
  return [
    fact(textOf('mercariAuction.bidCount'), bidCount ?? 0, stressed(textOf('mercariAuction.numberText'))),
    fact(textOf('mercariAuction.startingPrice'), startingPrice ? groupThousands(startingPrice) : '', stressed(textOf('common.JPY'))),
    fact(textOf('mercariAuction.startTime'), startTime, time),
    fact(textOf('mercariAuction.endTime'), endTime, time),
  ]
}

/** The terms of an auction, and when the product is to be had. */
const termsOf = ({ yahoo, mercari, releaseDate, selfStore }: Goods, textOf: TextOf) => [
  ...yahoo ? yahooFacts(yahoo, textOf) : [],
  ...mercari?.auction ? mercariFacts(mercari.auction, textOf) : [],
  fact(textOf('goods_details.releaseTime'), releaseDate),
  selfStore?.salesType === 2 && fact(textOf('goods_details.mediateDay'), textOf('goods_details.3to5Days')),
  fact(textOf('goods_details.saleCycle'), selfStore?.sale?.saleTime.replace(',', ' ~ ')),
]

/** What stands beside the category on the page. A site's fee isn't among it, but with the other fees. */
export function attributesOf(goods: Goods, textOf: TextOf): Fact[] {
  const fee = siteFeeOf(goods)
  return told([...goods.yahoo ? [] : detailFacts(goods.detailList.filter(line => line !== fee)), ...termsOf(goods, textOf)])
}

/** The rows of the sheet that tells all of it at full length. */
export function moreInfoOf(goods: Goods, { shippingDuration }: SelectedSku, textOf: TextOf): Fact[] {
  const details = [
    fact(textOf('goods_details.deliveryCycle'), shippingDuration),
    fact(textOf('goods_details.deliveryArea'), goods.shipping.fromArea),
    ...detailFacts(goods.detailList),
  ]
  return told([
    fact(textOf('common.category'), goods.category || '-'),
    ...goods.mercari?.auction ? [] : details,
    ...termsOf(goods, textOf),
    taxOf(goods, textOf),
  ])
}
