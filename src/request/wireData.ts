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

/**
 * The data as the service will read it, so that the signature covers exactly that: in addresses and forms
 * everything is text, and bodies know no members without a value.
 */
export function asReceived(data: RequestData = {}, method: string, isForm = false): RequestData {
  if (!isRecord(data))
    return data
  const members = Object.entries(withInviter(data))
  if (GET_LIKE_METHODS.includes(method))
    return Object.fromEntries(members.map(([name, value]) => [name, asText(value)]))
  const told = members.filter(([, value]) => value !== undefined)
  return Object.fromEntries(isForm ? told.map(([name, value]) => [name, asText(value)]) : told)
}

/** Puts the data into the address where it belongs there. The framework does so only for GET, and cuts values that stand there already. */
export function placed<Call extends { method: string, url: string, data: RequestData }>(call: Call): Call {
  if (!GET_LIKE_METHODS.includes(call.method) || !isRecord(call.data))
    return call
  const query = Object.entries(call.data).map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`).join('&')
  const mark = call.url.includes('?') ? '&' : '?'
  return { ...call, url: query ? call.url + mark + query : call.url, data: {} }
}
