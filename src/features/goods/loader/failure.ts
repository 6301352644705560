import type { Wanted } from '@/domain/goods/goods'
import { RAKUTEN_ITEM_URL_PREFIX } from '@/domain/links/marketLink'
import { isSameSite } from '@/domain/sites/siteList'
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
  /** It is only shown to users. */
  needsLogin?: boolean
}

const withoutContact = 'hideContactBtn |'

/** The service wasn't heard at all, so nothing is known about the product. */
export const isUnreached = (error: unknown) => error === $t('requestTips.fail')

export const loginFailure = (wanted: Wanted): LoadFailure => ({ ...wanted, message: $t('noLogin.content'), showContact: false, needsLogin: true })

/**
 * Call it as the failure arrives: a refusal is thrown as its text alone, and the store holds its code only until the
 * next answer.
 */
export function failureOf(error: unknown, { id, site }: Wanted): LoadFailure {
  const text = typeof error === 'string' ? error : ''
  const answer = isRecord(error) ? error : text && !isUnreached(text) ? useApp().errorObj : {}
  const showContact = !text.startsWith(withoutContact)
  const shown = { id: isSameSite(site, 'RAKUTEN') && !id.startsWith('https:') ? RAKUTEN_ITEM_URL_PREFIX + id : id, site }
  if (!useApp().isLogin && String(isRecord(error) ? error.msg : text).includes('未登录'))
    return loginFailure(shown)
  return {
    ...shown,
    message: showContact ? text : text.slice(withoutContact.length).trim(),
    showContact,
    errorCode: answer.errorCode as string | undefined,
    canRetry: isUnreached(error),
  }
}
