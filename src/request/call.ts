/*
 * Carries a call from the login check to its result. `baseRequest` waits for consent and a
 * network, then builds address and headers, signs them and hands over to `send`; `decide` returns
 * the envelope or throws. Signing comes last because it takes the finished headers.
 */
import type { RequestData, RequestOptions } from '.'
import type { Answer } from './answers'
import type { ResponseEnvelope } from './envelope'
import type { Headers } from './headers'
import type { Method } from './methods'
import { configs, getRuntimeRequestDomain } from '@/config/configs'
import { PROD_AI_API, productionApis, TEST_AI_API } from '@/config/hosts'
import { bridgeNetwork, loopWaitIOSPrivacy } from '@/platform/waits'
import { decide } from './answers'
import { RequestError, unsentError } from './error'
import { countFailure } from './failures'
import { headersOf } from './headers'
import { checkLogin } from './login'
import { sharedState } from './sharedState'
import { signatureHeaders } from './signature'
import { sendFile } from './upload'
import { asSigned, placed } from './wireData'

interface Sent { url: string, method: Uppercase<Method>, header: Headers, data: RequestData }

function addressOf(path: string, { noBaseUrl, isAiBaseUrl }: RequestOptions): string {
  // A complete address wins over `isAiBaseUrl`. Other paths need no leading slash: "a" ends in
  // "/api/front/a".
  if (noBaseUrl)
    return path
  const host = getRuntimeRequestDomain()
  if (isAiBaseUrl)
    return `${productionApis.includes(host) ? PROD_AI_API : TEST_AI_API}/${path}`
  return `${host}/api/front/${path}`
}

/** Uploads say by themselves what they contain. */
const upload = ({ url, header: { 'content-type': _, ...header } }: Sent, options: RequestOptions['uploadOptions']) =>
  sendFile({ ...options, url, header })

/** Phones would wait for ten minutes. */
const timeout = 60_000

async function send(sent: Sent, { isUpload, uploadOptions }: RequestOptions, isForm: boolean): Promise<Answer> {
  try {
    // Without `await` here, a rejected call would slip past the `catch`.
    return await (isUpload ? upload(sent, uploadOptions) : uni.request({ ...placed(sent, isForm), timeout }))
  }
  catch {
    countFailure()
    // Not marked as unsent, so `mayBeDone` holds: the service may have acted.
    throw new RequestError('offline')
  }
}

/** A call of the service, from the gate to the decision about its answer. */
export async function baseRequest(path: string, name: Method, data?: RequestData, options: RequestOptions = {}, isForm = false): Promise<ResponseEnvelope> {
  // `checkLogin` also restores a stored login into the shared state, so it runs only when that
  // knows of none.
  if (!options.noAuth && !sharedState()?.isLoggedIn() && !checkLogin())
    throw new RequestError('login', '未登录')
  const method = name.toUpperCase() as Uppercase<Method>
  // As it is now: whoever asks may change it while the call waits.
  const asked = options.isUpload ? {} : asSigned(data, method)
  // Calls for the terms must skip this wait, which ends only with the consent they precede.
  if (!options.beforeConsent)
    await loopWaitIOSPrivacy()
  if (!await bridgeNetwork())
    throw unsentError()

  const url = addressOf(path, options)
  const header = await headersOf(url, options, isForm)
  const sent = { url, method, header, data: asked }
  // Only an explicit `false` leaves the signature out. `sent` holds this same `header` object, so
  // what is added here is sent too.
  if (options.sign !== false)
    Object.assign(header, signatureHeaders({ ...sent, headers: header, signHeaders: options.signHeaders }))
  // The token as sent lets `loseLogin` spare a login that began meanwhile.
  return decide(await send(sent, options, isForm), { path, options, token: header[configs.TOKENNAME] ?? '' })
}
