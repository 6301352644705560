import { isRequestError } from '@/request/error'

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

export const failureDrawing = (error: unknown) => isRequestError(error) && error.kind === 'offline' ? 'network' as const : 'failure' as const
