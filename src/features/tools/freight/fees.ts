import type { KoreanShippingLine, ShippingLine } from '@/api/freight'
import { unitConverter } from '@/domain/money/price'
import { Add } from '@/utils/decimal'

/** A way to send the parcel, with its amounts in words. */
export interface Quote {
  title: string
  /** Who carries it. */
  carrier: string
  picture?: string
  isBySea: boolean
  transFee: string
  serviceFee: string
  totalShow: string
}

const usualServiceFee = 200
const hiddenCarriers = ['台湾专线', 'VeluraLite', 'VeluraPLUS', 'Velura']
const defaultCountry = '中华人民共和国（不含港澳台地区）'

const yen = (amount: number | string) => `${unitConverter(amount)}日元`

/** Of the destination that is chosen at first. */
export function defaultIndex(names: string[]): number {
  const index = names.indexOf(defaultCountry)
  return index < 0 ? 4 : index
}

/** The key of why what was typed is no weight. */
export function weightProblem(typed: string) {
  if (!typed.trim() || typed === '0')
    return 'InternationalFreight.inputEnter'
  return /^\d+(?:\.\d+)?$/.test(typed) ? undefined : 'InternationalFreight.pleaseEnterWeight'
}

/** The post's two lines go by one name, and differ by their signs. */
const headOf = (name: string, carrier: string) => ({
  title: name === '日本邮政-航空件' || name === '日本邮政-海运' ? carrier : name,
  carrier,
  isBySea: name === '日本邮政-海运' || name === 'TamsekKR线',
})

function japanQuote({ name, transWayName, transFee, serviceFee }: ShippingLine): Quote {
  const service = Number(serviceFee) || usualServiceFee
  if (!name.includes('台灣'))
    return { ...headOf(name, transWayName), transFee: yen(transFee), serviceFee: yen(service), totalShow: yen(Add(Number(transFee), service)) }
  // Two currencies, which can't be added.
  const [shipping, fee] = [`${unitConverter(transFee)}新臺幣`, `${service}日元`]
  return { ...headOf(name, transWayName), transFee: shipping, serviceFee: fee, totalShow: `${shipping}+${fee}` }
}

export const japanQuotes = (lines: ShippingLine[]) => lines.filter(({ transWayName }) => !hiddenCarriers.includes(transWayName)).map(japanQuote)

export const koreaQuotes = (lines: KoreanShippingLine[]) => lines.map(({ lineName, name, transWayName, freight, handlingFee, totalFreight, lineImg }): Quote => ({
  ...headOf(lineName || name, lineName || transWayName),
  picture: lineImg,
  transFee: yen(freight),
  serviceFee: yen(Number(handlingFee) || usualServiceFee),
  totalShow: yen(totalFreight),
}))
