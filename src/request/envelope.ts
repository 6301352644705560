/** Every answer of the service. */
export interface ResponseEnvelope<T = unknown> {
  code: number
  message: string
  data: T
  /** Only some failures carry one, such as "KEYWORD_IS_BLOCK". */
  errorCode?: string
}
