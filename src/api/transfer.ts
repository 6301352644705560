import { RequestError } from '@/request/error'
import { isRecord } from '@/utils/isRecord'

/** Who enters the new pages of the forwarding service, and where. */
export interface TransferEntry {
  token: string
  lang: 'chs' | 'cht'
  areaCode?: string
  appPlatform: string
  /** The screen to open. */
  tabIndex: number
  form: 'app'
  isApp: 1
  sourcePlatform: 2
  warehouseCode: 'JAPAN_01' | 'KOREA_01'
  operatingPlatform: 'APP'
}

/**
 * Gives the address by which the user enters. The forwarding service has an API of its own, and doesn't know the
 * signature of other calls.
 */
export async function enterTransfer(host: string, data: TransferEntry): Promise<string> {
  const { statusCode, data: answer } = await uni
    .request({ url: `${host}/admin-api/crms/user/shop/system`, method: 'POST', data, header: { 'content-type': 'application/json' } })
    .catch(() => Promise.reject(new RequestError('offline')))
  const { code, msg, data: link } = isRecord(answer) ? answer : {}
  if (statusCode === 200 && code === 200 && typeof link === 'string' && link)
    return link
  if (typeof msg !== 'string')
    throw new RequestError('offline')
  throw new RequestError('refused', msg, { code: Number(code), message: msg, data: link })
}
