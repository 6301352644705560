import type { Wanted } from '@/domain/goods/goods'
import { RAKUTEN_ITEM_URL_PREFIX } from '@/domain/links/marketLink'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { isRequestError, withoutContact } from '@/request/error'
import { useApp } from '@/store/app'

/** Why a product can't be shown. */
export interface LoadFailure {
  /** On Rakuten the product's whole address. */
  id: string
  site: string
  /** Empty when the failure came without one. */
  message: string
  showContact: boolean
  /** "PRODUCT_CANNOT_VIEW" for a blocked product. */
  errorCode?: string
  /** No answer came, or none that could be read, so another try may do. */
  canRetry?: boolean
  /** It is only shown to users. */
  needsLogin?: boolean
}

export const loginFailure = (wanted: Wanted): LoadFailure => ({ ...wanted, message: $t('noLogin.content'), showContact: false, needsLogin: true })

export function failureOf(error: unknown, { id, site }: Wanted): LoadFailure {
  const { kind, message: text, errorCode } = isRequestError(error) ? error : { kind: 'offline', message: '', errorCode: undefined }
  const showContact = !text.startsWith(withoutContact)
  const shown = { id: isSameSite(site, 'RAKUTEN') && !id.startsWith('https:') ? RAKUTEN_ITEM_URL_PREFIX + id : id, site }
  // Marketplaces tell only by their message that a product needs a login.
  if (!useApp().isLogin && (kind === 'login' || text.includes('未登录')))
    return loginFailure(shown)
  return {
    ...shown,
    message: showContact ? text : text.slice(withoutContact.length).trim(),
    showContact,
    errorCode,
    canRetry: kind === 'offline',
  }
}
