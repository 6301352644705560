import type { RequestData, RequestOptions } from '.'
import type { Call, Method } from './methods'
import { isRequestError, RequestError } from './error'
import { byMethod } from './methods'

interface BusCall { taskId: string, method: Method, api: string, data?: RequestData, opt: RequestOptions, params?: boolean }
interface BusAnswer { taskId: string, data: unknown }

/** Only plain data crosses from one context to another. */
type Failure = Pick<RequestError, 'kind' | 'message' | 'answer' | 'isShown'>

function pack(error: unknown): Failure {
  const { kind, message, answer, isShown } = isRequestError(error) ? error : new RequestError('offline')
  return { kind, message, answer, isShown }
}

const unpack = ({ kind, message, answer, isShown }: Failure) => Object.assign(new RequestError(kind, message, answer), { isShown })

const ajaxResultMap = new Map<string, { resolve: (data: unknown) => void, reject: (data: unknown) => void }>()

function sendBusRequest(api: string, method: Method, data?: RequestData, opt: RequestOptions = {}, params?: boolean) {
  const taskId = Math.random().toString(36).slice(2)
  return new Promise((resolve, reject) => {
    ajaxResultMap.set(taskId, { resolve, reject: failure => reject(unpack(failure as Failure)) })
    uni.$emit('sendRequest', { taskId, method, api, data, opt, params } satisfies BusCall)
  })
}

/** Every asking context hears every answer, and takes only its own. */
const settleBy = (outcome: 'resolve' | 'reject') => ({ taskId, data }: BusAnswer) => {
  ajaxResultMap.get(taskId)?.[outcome](data)
  ajaxResultMap.delete(taskId)
}

let isListening = false

/**
 * The client of the service for screens that run in a context of their own, without login and shared state:
 * the main context makes their calls. `init` has to come before the first one.
 */
export const eventBusRequest = {
  ...byMethod(sendBusRequest),
  init() {
    if (isListening)
      return
    isListening = true
    uni.$on('requestSuccess', settleBy('resolve'))
    uni.$on('requestError', settleBy('reject'))
  },
}

/** Makes the calls that come over the event bus; only the main context does. */
export function answerBusCalls(request: Record<Method, Call>) {
  uni.$on('sendRequest', ({ taskId, method, api, data, opt, params }: BusCall) => {
    const tellBy = (event: string) => (data: unknown) => uni.$emit(event, { taskId, data } satisfies BusAnswer)
    request[method](api, data, opt, params).then(tellBy('requestSuccess'), error => tellBy('requestError')(pack(error)))
  })
}
