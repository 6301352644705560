import type { PayAuthorization } from '@/api/paySecurity'
import type { PluginResult } from '@/platform/paySecurity/plugin'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'

/** A failure other than that of a call. Its `message` is fit for the user; the code "cancel" is the user's own doing. */
export class PaySecurityError extends Error {
  constructor(readonly code: string | number, message: string, readonly raw?: PluginResult) {
    super(message)
  }
}

export const authorizationFailed = '支付授权失败，请重试'

export const showSecurityError = (error: unknown, fallback?: string) => error instanceof PaySecurityError ? tw(error.message) : showError(error, fallback)

/** An answer without a token authorises nothing, whatever its code says. */
export function tokenOf(answer: PayAuthorization, fallback = authorizationFailed): string {
  if (!answer.payAuthorizationToken)
    throw new PaySecurityError('no_token', answer.message || answer.msg || fallback)
  return answer.payAuthorizationToken
}
