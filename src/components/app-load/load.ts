import { watch } from 'vue'
import { isRequestError } from '@/request/error'
import { useApp } from '@/store/app'

/** What the kit reads of a `useLoad`. */
export interface ShownLoad<Data> {
  readonly data: Data | undefined
  readonly state: 'loading' | 'ready' | 'failed'
  readonly error?: unknown
  reload: () => unknown
}

/** What has come stays in sight while it is asked for again, also when that fails. */
export const hasArrived = ({ data, state }: ShownLoad<unknown>) => data !== undefined || state === 'ready'

/** Whether the service answered with nothing: no record, or a list without rows. */
export const isNothing = (data: unknown) => data === null || (Array.isArray(data) && data.length === 0)

/** It failed because nobody is logged in, which another try won't change. */
export const needsLogin = (error: unknown) => isRequestError(error, 'login') && !useApp().isLogin

interface Failing { state: string, error?: unknown }

/** Who logs in comes back to what he was refused, and not to its failure. */
export const retryAfterLogin = (shown: () => Failing, retry: () => unknown) => watch(() => useApp().isLogin, (isLogin) => {
  const { state, error } = shown()
  if (isLogin && state === 'failed' && isRequestError(error, 'login'))
    retry()
})

export const failureDrawing = (error: unknown) => isRequestError(error) && error.kind === 'offline' ? 'network' as const : 'failure' as const
