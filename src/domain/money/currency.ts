/** The currency that prices are shown in beside yen, and how many yen's worth it is. */
export interface DisplayCurrency {
  currencyCode: string
  currencyName: string
  currencySymbol: string
  rate: string
  targetCurrencyDecimal: number
}

/** What prices are shown in until the service tells the user's own. */
export const defaultCurrency: DisplayCurrency = {
  currencyCode: 'JPY',
  currencyName: '日圓',
  currencySymbol: '￥',
  rate: '1.000000',
  targetCurrencyDecimal: 2,
}
