import { normalizeSiteValue } from '../sites/siteList'
import { SENSITIVE_SEARCH_KEYWORDS } from './blockedWords'

/** Latin words count as whole words only: "roc" is not in "rock". */
export function hasSensitiveKeyword(text: string): boolean {
  const searched = text.toLowerCase()
  return SENSITIVE_SEARCH_KEYWORDS.some(word => /^[a-z ]+$/.test(word)
    ? new RegExp(`(?:^|[^a-z])${word}(?![a-z])`).test(searched)
    : searched.includes(word))
}

/** Two sites refuse a single Latin letter. */
export const isTooShortFor = (site: string, keyword: string) => ['SURUGA', 'RAKUTEN'].includes(normalizeSiteValue(site)) && /^[a-z]$/i.test(keyword)

export const isAnnualReportKeyword = (text: string) => text === '我的年度报告' || text === '年度报告'

/** The coupon code that a search text stands for. Codes end in "券", and "code-" before one spares typing that. */
export function couponCodeIn(text: string): string | undefined {
  if (text.startsWith('code-'))
    return `${text.slice('code-'.length)}券`
  return text.endsWith('券') ? text : undefined
}
