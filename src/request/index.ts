import type { Call } from './methods'
import type { Upload } from './upload'
import { answerBusCalls } from './bus'
import { baseRequest } from './call'
import { byMethod } from './methods'

export interface RequestOptions {
  /** The call may go out without a login. */
  noAuth?: boolean
  /** It tells the terms, which the user reads before agreeing to them. */
  beforeConsent?: boolean
  /** Resolve with the body as it comes. */
  noVerify?: boolean
  /** Leave the login out even when there is one. */
  noToken?: boolean
  /** Send this login in place of the user's. */
  token?: string
  isUpload?: boolean
  uploadOptions?: Upload
  /** The path is a complete address. */
  noBaseUrl?: boolean
  isAiBaseUrl?: boolean
  /** Present the call as coming from the desktop web client. */
  forcePc?: boolean
  sign?: boolean
  signHeaders?: string[]
}

export type RequestData = object | string

/** Calls of the service that resolve with the whole answer. */
export const request = {
  ...byMethod(baseRequest),
  /** From here on screens in other contexts are served too. */
  init: () => answerBusCalls(request),
}

declare module 'vue' {
  interface ComponentCustomProperties { request: typeof request }
}

/** The same for the many callers that only want the answer's `data`. */
export const get = async <T>(...args: Parameters<Call>) => (await request.get<T>(...args)).data
export const post = async <T>(...args: Parameters<Call>) => (await request.post<T>(...args)).data
export const put = async <T>(...args: Parameters<Call>) => (await request.put<T>(...args)).data
export const del = async <T>(...args: Parameters<Call>) => (await request.delete<T>(...args)).data

export type { ResponseEnvelope } from './envelope'
