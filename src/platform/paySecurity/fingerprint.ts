export type FingerprintOutcome = { status: 'success' | 'unsupported' } | { status: 'fail', message?: string }

/** The system's own check, which signs nothing and so can't authorise a payment. */
export const checkFingerprint = (message: string) => new Promise<FingerprintOutcome>((resolve) => {
  if (!__PHONE__ || !plus.fingerprint?.isSupport())
    return resolve({ status: 'unsupported' })
  plus.fingerprint.authenticate(() => resolve({ status: 'success' }), error => resolve({ status: 'fail', message: error?.message }), { message })
})
