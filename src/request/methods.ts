/*
 * Gives any sender one function per HTTP method, so that direct calls and those over the event bus
 * look alike to callers.
 */
import type { RequestData, RequestOptions, ResponseEnvelope } from '.'

const methods = ['options', 'get', 'post', 'put', 'head', 'delete', 'trace', 'connect'] as const
export type Method = typeof methods[number]

export type Call = <T>(path: string, data?: RequestData, options?: RequestOptions, isForm?: boolean) => Promise<ResponseEnvelope<T>>
/**
 * `byMethod` puts the method second; the other arguments keep their order.
 */
type Send = (path: string, method: Method, ...args: [data?: RequestData, options?: RequestOptions, isForm?: boolean]) => Promise<unknown>

/** A function for each method of HTTP over one that sends any call. */
export const byMethod = (send: Send) =>
  Object.fromEntries(methods.map(method => [method, (path, ...args) => send(path, method, ...args)] as [Method, Call])) as Record<Method, Call>
