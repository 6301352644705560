import type { RequestOptions } from '.'
import type { ResponseEnvelope } from './envelope'
import type { TextKey } from '@/locale'
import { $t } from '@/locale'
import { topPage } from '@/platform/topPage'
import { isRecord } from '@/utils/isRecord'
import { countFailure } from './failures'
import { loseLogin, toLogin } from './login'
import { showMaintenance } from './maintenance'
import { sharedState } from './sharedState'

export interface Answer { statusCode: number, data: unknown }

/** What the decision about an answer needs to know of its call. */
interface Call { path: string, options: RequestOptions, token: string }

interface Refusal {
  /** Stands in for a missing message; the caller gets the whole answer when there is none. */
  text?: TextKey
  /** Other lines to the service may do better. */
  counts?: boolean
  react?: (answer: ResponseEnvelope, call: Call) => void
}

const loginIsOver: Refusal = { react: (_, { token }) => loseLogin(token) }

/** What each code leads to, apart from 200. */
const refusals: Record<number, Refusal> = {
  400: { text: 'requestTips.code400', counts: true },
  401: loginIsOver,
  403: { text: 'requestTips.code403', counts: true },
  404: { text: 'requestTips.code404', counts: true },
  500: { text: 'requestTips.code500', react: askForLoginAtGoods },
  504: { text: 'requestTips.code500', counts: true },
  4001: { react: ({ message }) => showMaintenance({ message: message || $t('login.errorRegionTips') }) },
  4002: { react: () => showMaintenance({ type: 'hkmt' }) },
  /** The login pages tell of the region themselves. */
  4003: {},
  410000: loginIsOver,
  410001: loginIsOver,
  410002: loginIsOver,
}

/** Marketplaces tell only in words that a product needs a login. */
function askForLoginAtGoods({ message }: ResponseEnvelope) {
  if (/^subPackages\/pagesOther\/goods_details\/(?:index|template)$/.test(topPage()) && message?.includes('未登录'))
    toLogin()
}

/** Whether this endpoint gave its list without an envelope, as it may. */
const isBare = (path: string, { code }: Partial<ResponseEnvelope>) => path.includes('commonMallData/getHorizontalProducts') && !code

/** Gives the answer to the caller, or throws what he is to know of its failure: a text to show or the whole answer. */
export function decide({ statusCode, data }: Answer, call: Call): ResponseEnvelope {
  const answer = (isRecord(data) ? data : {}) as unknown as ResponseEnvelope
  const { path, options } = call
  sharedState()?.setError(answer.errorCode ? answer : undefined)

  if (statusCode < 200 || statusCode > 299) {
    countFailure()
    throw answer.message || $t('requestTips.fail')
  }
  if (options.noVerify || answer.code === 200)
    return data as ResponseEnvelope
  if (isBare(path, answer)) {
    if (!Array.isArray(data))
      countFailure()
    return data as ResponseEnvelope
  }

  const { text, counts, react }: Refusal = refusals[answer.code] ?? { text: 'requestTips.fail' }
  if (counts)
    countFailure()
  react?.(answer, call)
  const wantsAll = answer.code === 500 && options.isErrorData
  throw text && !wantsAll ? answer.message || $t(text) : answer
}
