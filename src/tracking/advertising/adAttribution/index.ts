import type { ConversionBody } from './body'
import { queryAdAttribution } from '@/api/advertising'
import { AD_CONVERSION_URL } from '@/config/hosts'
import { getSysInfo } from '@/platform/systemInfo'
import { loopWaitIOSPrivacy } from '@/platform/waits'
import { errorCodeOf } from '@/request/error'
import { pointReport } from '../../pointReport'
import { createAttribution } from './attribution'
import { findIdentity } from './identity'

/** The platform is no host of ours: it gets neither a signature nor a login. */
async function post(body: ConversionBody) {
  const { statusCode, data } = await uni.request({ url: AD_CONVERSION_URL, method: 'POST', header: { 'Content-Type': 'application/json' }, data: body, timeout: 10_000 })
    .catch(() => Promise.reject(new Error('转化API网络请求异常')))
  const { code, success, msg, Msg } = new Object(data) as { code?: number, success?: boolean, msg?: string, Msg?: string }
  if (statusCode !== 200 || (code !== 0 && success !== true))
    throw new Error(`转化API返回业务失败: ${msg || Msg || `HTTP ${statusCode}`}`)
}

/** Where this installation came from, and the reports of what became of it. */
export const adAttribution = createAttribution({
  platform: () => getSysInfo().platform,
  consent: loopWaitIOSPrivacy,
  findIdentity,
  query: device => queryAdAttribution(device).catch(error => ({ errorCode: errorCodeOf(error) })),
  post,
  track: event => pointReport.event('ad_attribution', event),
  announce: result => uni.$emit('adAttribution:matched', result),
})
