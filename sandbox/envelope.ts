/** The record that every answer of the service is wrapped in. */
export interface Envelope<T = unknown> {
  code: number
  message: string
  data: T
}

export const ok = <T>(data: T, message = 'success'): Envelope<T> => ({ code: 200, message, data })

/** Thrown by a route to answer with another code than success. */
export class Refusal extends Error {
  constructor(readonly code: number, message: string, readonly data: unknown = null, readonly errorCode?: string) {
    super(message)
  }
}
