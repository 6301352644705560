/** What the order page is opened for; its address has the place in this list as `type`. */
export const modes = ['add', 'edit', 'renew', 'pay', 'again'] as const
export type Mode = typeof modes[number]

export interface WatchForm {
  /** Separated by commas or line breaks. */
  keyword: string
  /** 0 until one is chosen. */
  classId: number
  /** 0 for all of it. */
  classChildId: number
  className: string
  lowPrice: string
  highPrice: string
}

type Field = 'keyword' | 'category' | 'prices' | 'plan'

const openFields: Record<Mode, Field[]> = {
  add: ['keyword', 'category', 'prices', 'plan'],
  edit: ['keyword'],
  renew: ['prices', 'plan'],
  pay: [],
  again: ['keyword', 'category', 'prices', 'plan'],
}

/** A running subscription can be changed once. */
export function isLocked(field: Field, mode: Mode, updateNum = 0): boolean {
  const isUsedUp = updateNum > 0 && (mode === 'edit' || mode === 'renew') && field !== 'plan'
  return isUsedUp || !openFields[mode].includes(field)
}

export const keywordsOf = (text: string) => text.split(/[,，\n]/).map(word => word.trim()).filter(Boolean)

export type PriceField = 'lowPrice' | 'highPrice'

const highestPrice = 9_999_999

/** What becomes of a price that the user has just entered, and why; nothing when it is right. */
export function correctPrice(field: PriceField, prices: Pick<WatchForm, PriceField>) {
  if (!prices[field])
    return undefined
  if (!/^[1-9]\d*$/.test(prices[field]))
    return { value: '', reason: 'subscribe.goodsPriceError' } as const
  const [low, high] = [Number(prices.lowPrice), Number(prices.highPrice)]
  if (!low || !high || low <= high)
    return undefined
  return field === 'lowPrice'
    ? { value: String(high - 1), reason: 'subscribe.lowPriceWarning' } as const
    : { value: String(Math.min(low + 1, highestPrice)), reason: 'subscribe.heightPriceWarning' } as const
}

/** The keys of the two texts that together ask for what the form still lacks. */
export function missingIn({ keyword, classId, lowPrice, highPrice }: WatchForm) {
  if (keywordsOf(keyword).length === 0)
    return ['subscribe.input', 'subscribe.goodsKeyword'] as const
  if (!classId)
    return ['subscribe.select', 'subscribe.class'] as const
  if (Number(lowPrice) && !Number(highPrice))
    return ['subscribe.input', 'subscribe.highPrice'] as const
  return Number(highPrice) && !Number(lowPrice) ? ['subscribe.input', 'subscribe.lowPrice'] as const : undefined
}

/** The form as the service takes it. */
export const watchOf = ({ keyword, classId, classChildId, lowPrice, highPrice }: WatchForm) => ({
  keywords: keywordsOf(keyword),
  firstCateId: classId,
  secondCateId: classChildId || null,
  subscribeStartPrice: Number(lowPrice) || null,
  subscribeEndPrice: Number(highPrice) || null,
})
