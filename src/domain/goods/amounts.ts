import type { Amount } from '../product/product'

/** Nothing for what is absent, blank or no number. */
export function amountOf(amount?: Amount | null): number | undefined {
  const number = Number.parseFloat(String(amount).replaceAll(',', ''))
  return Number.isNaN(number) ? undefined : number
}

/** A copy in which the named fields are numbers or absent, however the service wrote them. */
export const withAmounts = <Block extends Partial<Record<Name, Amount | null>>, Name extends string>(block: Block, ...names: Name[]) =>
  ({ ...block, ...Object.fromEntries(names.map(name => [name, amountOf(block[name])])) }) as Omit<Block, Name> & Partial<Record<Name, number>>

/** The first whole number that a text names: 5500 in "税込5,500円以上". */
export const firstNumberIn = (text?: Amount | null) => amountOf(String(text ?? '').replaceAll(',', '').match(/\d+/)?.[0])

const digits = '零一二三四五六七八九'
const places: Partial<Record<string, number>> = { 十: 10, 百: 100, 千: 1000 }
const multipliers: Partial<Record<string, number>> = { 万: 10_000, 亿: 100_000_000 }

/** The number that the Chinese numerals of a text make; empty when there is none, as the service expects it. */
export function chineseToNumber(text: string): number | '' {
  let total = 0
  let digit = 0
  for (const character of text) {
    const [place, multiplier] = [places[character], multipliers[character]]
    if (place)
      total += place * (character === '十' ? digit || 1 : digit)
    if (multiplier)
      total = (total + digit) * multiplier
    if (place || multiplier)
      digit = 0
    else if (digits.includes(character))
      digit = digits.indexOf(character)
  }
  return total + digit || ''
}
