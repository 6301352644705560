import type { ResponseEnvelope } from './envelope'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'

/**
 * - `offline`: no answer of the service came. What was asked may have been done all the same; `mayBeDone` tells.
 * - `refused`: the service answered, and said no.
 * - `login`: it takes a login, and there is none or it has ended.
 * - `maintenance`: the service is closed, for all or for where the user is.
 */
export type FailureKind = 'offline' | 'refused' | 'login' | 'maintenance'

/** What every failed call rejects with. Its `message` is fit for the user. */
export class RequestError extends Error {
  override readonly name = 'RequestError'
  readonly code?: number
  readonly errorCode?: string
  /** The user knows of it already, by a toast, a dialog or a page. */
  isShown = false
  /** There was no network to send the call by, so nothing has happened. */
  isUnsent = false

  constructor(readonly kind: FailureKind, message?: string, readonly answer?: ResponseEnvelope) {
    super(message || $t('requestTips.fail'))
    this.code = answer?.code
    this.errorCode = answer?.errorCode
  }
}

/** Whether this is a failed call, and of that kind when one is named. */
export const isRequestError = (error: unknown, kind?: FailureKind): error is RequestError =>
  error instanceof RequestError && (!kind || error.kind === kind)

/** An answer that our own code stumbled over is as good as none. */
export function asRequestError(error: unknown): RequestError {
  if (isRequestError(error))
    return error
  console.error(error)
  return new RequestError('offline')
}

export const unsentError = () => Object.assign(new RequestError('offline', $t('common.networkErrorTips')), { isUnsent: true })

/** Whether the service may have done what it was asked for although the call failed, so that it must not simply be asked again. */
export const mayBeDone = (error: unknown) => isRequestError(error, 'offline') && !error.isUnsent

export const errorCodeOf = (error: unknown) => isRequestError(error) ? error.errorCode : undefined

/** Begins the reason of a refusal that customer service can't help with. */
export const withoutContact = 'hideContactBtn |'

/** What to tell the user. The `fallback` stands in when the service gave no reason; a fault of our own is never quoted. */
export function errorMessage(error: unknown, fallback?: string): string {
  if (!isRequestError(error))
    return fallback ?? $t('requestTips.fail')
  if (error.isUnsent)
    return error.message
  return (error.answer?.message || fallback || error.message).replace(withoutContact, '')
}

/** Tells the user what went wrong, once however many callers pass the failure on. */
export function showError(error: unknown, fallback?: string) {
  if (!isRequestError(error))
    console.error(error)
  else if (error.isShown)
    return
  else
    error.isShown = true
  tw(errorMessage(error, fallback))
}
