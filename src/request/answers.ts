import type { RequestOptions } from '.'
import type { ResponseEnvelope } from './envelope'
import type { FailureKind } from './error'
import type { TextKey } from '@/locale'
import { $t } from '@/locale'
import { topPage } from '@/platform/topPage'
import { isRecord } from '@/utils/isRecord'
import { RequestError } from './error'
import { countFailure, tellOfClock } from './failures'
import { loseLogin, toLogin } from './login'
import { showMaintenance } from './maintenance'

export interface Answer { statusCode: number, data: unknown }

/** What the decision about an answer needs to know of its call. */
interface Call { path: string, options: RequestOptions, token: string }

interface Refusal {
  /** "refused" when none is named. */
  kind?: FailureKind
  /** Stands in for a missing message. */
  text?: TextKey
  /** Other lines to the service may do better. */
  counts?: boolean
  /** Gives true when the user learns of the failure by it. */
  react?: (answer: ResponseEnvelope, call: Call) => boolean
}

const loginIsOver: Refusal = { kind: 'login', text: 'noLogin.content', react: (_, { token }) => loseLogin(token) }

/** What each code leads to, apart from 200. */
const refusals: Record<number, Refusal> = {
  400: { text: 'requestTips.code400', counts: true },
  401: loginIsOver,
  403: { text: 'requestTips.code403', counts: true },
  404: { text: 'requestTips.code404', counts: true },
  500: { text: 'requestTips.code500', react: askForLoginAtGoods },
  /** Something behind the service kept it waiting, so that it doesn't know the outcome either. */
  504: { kind: 'offline', text: 'requestTips.code500', counts: true },
  4001: { kind: 'maintenance', text: 'login.errorRegionTips', react: ({ message }) => showMaintenance({ message: message || $t('login.errorRegionTips') }) },
  4002: { kind: 'maintenance', text: 'login.hkmtRedirectTitle', react: () => showMaintenance({ type: 'hkmt' }) },
  /** The login pages tell of the region themselves. */
  4003: { text: 'login.errorRegionTips' },
  410000: loginIsOver,
  410001: loginIsOver,
  410002: loginIsOver,
}

/** Marketplaces tell only in words that a product needs a login. */
function askForLoginAtGoods({ message }: ResponseEnvelope) {
  const isNeeded = /^subPackages\/pagesOther\/goods_details\/(?:index|template)$/.test(topPage()) && Boolean(message?.includes('未登录'))
  if (isNeeded)
    toLogin()
  return isNeeded
}

/** Each call is signed with its time, so the service refuses all calls of a phone whose clock is wrong. Coupons and the like expire, too. */
const isFromWrongClock = ({ code, message }: ResponseEnvelope) => code === 403 && /(?:请求|签名).*过期|(?:request|signature).*expired/i.test(message)

/** Whether this endpoint gave its list without an envelope, as it may. */
const isBare = (path: string, { code }: Partial<ResponseEnvelope>) => path.includes('commonMallData/getHorizontalProducts') && !code

/** Gives the answer to the caller, or throws a `RequestError`. */
export function decide({ statusCode, data }: Answer, call: Call): ResponseEnvelope {
  const answer = (isRecord(data) ? data : {}) as unknown as ResponseEnvelope
  const { path, options } = call

  if (statusCode < 200 || statusCode > 299) {
    countFailure()
    // Anything but a reasoned "your fault" may come from a gateway that lost the service's answer.
    const isRefusal = statusCode >= 400 && statusCode < 500 && answer.message
    throw new RequestError(isRefusal ? 'refused' : 'offline', answer.message, isRecord(data) ? answer : undefined)
  }
  if (options.noVerify || answer.code === 200)
    return data as ResponseEnvelope
  if (isBare(path, answer)) {
    if (!Array.isArray(data))
      countFailure()
    return data as ResponseEnvelope
  }

  if (!answer.code)
    throw new RequestError('offline', answer.message)

  const { kind = 'refused', text, counts, react }: Refusal = isFromWrongClock(answer) ? { react: tellOfClock } : refusals[answer.code] ?? {}
  if (counts)
    countFailure()
  const error = new RequestError(kind, answer.message || (text && $t(text)), answer)
  error.isShown = react?.(answer, call) ?? false
  throw error
}
