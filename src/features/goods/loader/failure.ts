import type { Wanted } from '@/domain/goods/goods'
import { RAKUTEN_ITEM_URL_PREFIX } from '@/domain/marketLink'
import { isSameSite } from '@/domain/siteList'
import { $t } from '@/locale'
import { useApp } from '@/store/app'
import { isRecord } from '@/utils/isRecord'

/** Why a product can't be shown. */
export interface LoadFailure {
  /** On Rakuten the product's whole address. */
  id: string
  site: string
  /** Empty when the failure came without words. */
  message: string
  showContact: boolean
  /** "PRODUCT_CANNOT_VIEW" for a blocked product. */
  errorCode?: string
  /** The service wasn't reached, so another try may do. */
  canRetry?: boolean
}

const withoutContact = 'hideContactBtn |'

/** The service wasn't heard at all, so nothing is known about the product. */
export const isUnreached = (error: unknown) => error === $t('requestTips.fail')

/**
 * Call it as the failure arrives: a refusal is thrown as its text alone, and the store holds its code only until the
 * next answer.
 */
export function failureOf(error: unknown, { id, site }: Wanted): LoadFailure {
  const text = typeof error === 'string' ? error : ''
  const answer = isRecord(error) ? error : text && !isUnreached(text) ? useApp().errorObj : {}
  const showContact = !text.startsWith(withoutContact)
  return {
    id: isSameSite(site, 'RAKUTEN') && !id.startsWith('https:') ? RAKUTEN_ITEM_URL_PREFIX + id : id,
    site,
    message: showContact ? text : text.slice(withoutContact.length).trim(),
    showContact,
    errorCode: answer.errorCode as string | undefined,
    canRetry: isUnreached(error),
  }
}
