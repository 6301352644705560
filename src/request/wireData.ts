import type { RequestData } from '.'
import { isRecord } from '@/utils/isRecord'

/** The methods whose data travels in the address. */
export const GET_LIKE_METHODS = ['GET', 'HEAD', 'OPTIONS', 'DELETE']

function asText(value: unknown): string {
  if (value === undefined || value === null)
    return ''
  return isRecord(value) ? JSON.stringify(value) : String(value)
}

/** The inviter's id goes along with many forms; one that is no number names nobody. */
const withInviter = (data: Record<string, unknown>) =>
  data.spread_spid && !Number(data.spread_spid) ? { ...data, spread_spid: '' } : data

const asTexts = (data: object) => Object.fromEntries(Object.entries(data).map(([name, value]) => [name, asText(value)]))

/** The data as it is signed: in addresses everything is text, and bodies know no members without a value. */
export function asSigned(data: RequestData = {}, method: string): RequestData {
  if (!isRecord(data))
    return data
  const told = withInviter(data)
  return GET_LIKE_METHODS.includes(method) ? asTexts(told) : Object.fromEntries(Object.entries(told).filter(([, value]) => value !== undefined))
}

/**
 * Puts the data into the address where it belongs there, since the framework does so only for GET, and cuts values
 * that stand there already. A form knows only texts, though numbers are signed as such.
 */
export function placed<Call extends { method: string, url: string, data: RequestData }>(call: Call, isForm: boolean): Call {
  if (!isRecord(call.data))
    return call
  if (!GET_LIKE_METHODS.includes(call.method))
    return isForm ? { ...call, data: asTexts(call.data) } : call
  const query = Object.entries(call.data).map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`).join('&')
  const mark = call.url.includes('?') ? '&' : '?'
  return { ...call, url: query ? call.url + mark + query : call.url, data: {} }
}
