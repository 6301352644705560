import { groupThousands, pricecancelComma, priceInputFormat } from '../money/price'

/** What the user tells of a product that the purchasing agent is to buy. Amounts are yen as typed: "12,800". */
export interface AgentForm {
  productName: string
  /** The wanted variant. */
  attrValue: string
  price: string
  number: number
  /** Inside Japan. */
  payPostage: string
  remarks: string
}

export const mostPieces = 99_999
/** The service takes no longer link. */
export const longestLink = 499

const limits = {
  price: { min: 1, max: 999_999_999, problem: 'purchasingAgent.inputPriceError' },
  payPostage: { min: 0, max: 99_999, problem: 'purchasingAgent.inputFreightError' },
} as const

export const yenOf = (text: string) => Number(pricecancelComma(text))

/** What a field holds after this was typed into it, and the key of what the user is told. */
export function typedAmount(field: keyof typeof limits, typed: string) {
  const { min, max, problem } = limits[field]
  if (yenOf(typed) >= max)
    return { text: groupThousands(max), problem }
  return { text: priceInputFormat(typed, min, max) }
}

/** 3 % of the price of one piece, however many are bought. */
export const agentServiceCharge = (price: number) => Math.min(300, Math.max(200, Math.ceil(price * 3 / 100)))

export const isFilledAll = ({ productName, attrValue, price, payPostage }: AgentForm) =>
  [productName, attrValue, price, payPostage].every(text => text.trim())

/** The key of why a pasted link can't be looked up. */
export function linkProblem(link: string) {
  if (!link)
    return 'purchasingAgent.plsIptGoodsLink'
  return /^https?:\/\//.test(link) ? undefined : 'purchasingAgent.errLinkFormat'
}
