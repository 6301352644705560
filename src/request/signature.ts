import type { RequestData } from '.'
import { hmac } from '@noble/hashes/hmac.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex } from '@noble/hashes/utils.js'
import { decoded } from '@/utils/address'
import { utf8Bytes } from '@/utils/base64'
import { isRecord } from '@/utils/isRecord'
import { GET_LIKE_METHODS } from './wireData'

export interface SignedCall {
  method: string
  /** The whole address, as it is sent. */
  url: string
  data?: RequestData
  headers?: Record<string, string>
  /** The names of the headers that the signature covers. */
  signHeaders?: string[]
}

/** The two halves come from the build; the key's text exists only while a call is signed. */
function resolveSignKey(): string {
  const [mask, masked] = __SIGN_KEY_TABLES__
  return String.fromCharCode(...masked.map((number, at) => number ^ mask[at]))
}

const hmacSha256 = (text: string, key: string) => bytesToHex(hmac(sha256, utf8Bytes(key), utf8Bytes(text)))

const randomCharacter = () => Math.floor(Math.random() * 36).toString(36)
const generateNonce = () => Array.from({ length: 16 }, randomCharacter).join('')

function splitAt(mark: string, text: string): [string, string] {
  const at = text.indexOf(mark)
  return at < 0 ? [text, ''] : [text.slice(0, at), text.slice(at + 1)]
}

const extractPathAndQuery = (url: string) => splitAt('?', url.replace(/^https?:\/\/[^/?#]*/, '') || '/')

/** Whoever puts values into an address encodes them; the service reads and signs them plain. */
const parseQueryString = (query: string) =>
  Object.fromEntries(query.split('&').map(piece => splitAt('=', piece).map(decoded)).filter(([name]) => name))

/** A line for each value, by name; each value as plain text, whatever it is. */
const linesOf = (values: Record<string, unknown>) => Object.keys(values).sort().map(name => `${name}=${values[name]}`)

function coveredHeaders({ headers = {}, signHeaders = [] }: SignedCall) {
  const named = signHeaders.map(name => [name.toLowerCase(), headers[name] ?? headers[name.toLowerCase()]])
  return Object.fromEntries(named.filter(([, value]) => value !== undefined && value !== null))
}

function bodyText(data?: RequestData): string {
  if (typeof data !== 'object')
    return data ?? ''
  return Object.keys(data).length > 0 ? JSON.stringify(data) : ''
}

/** What is signed: the call, spelled so that the service can spell it too. */
function canonicalText(call: SignedCall, timestamp: string, nonce: string): string {
  const method = call.method.toUpperCase()
  const isGetLike = GET_LIKE_METHODS.includes(method)
  const [path, query] = extractPathAndQuery(call.url)
  return [
    method,
    path,
    timestamp,
    nonce,
    'HEADERS',
    ...linesOf(coveredHeaders(call)),
    'QUERY',
    ...linesOf({ ...parseQueryString(query), ...(isGetLike && isRecord(call.data) && call.data) }),
    'BODY',
    isGetLike ? '' : bodyText(call.data),
  ].join('\n')
}

function generateRequestSign(call: SignedCall) {
  const timestamp = String(Date.now())
  const nonce = generateNonce()
  return { timestamp, nonce, signature: hmacSha256(canonicalText(call, timestamp, nonce), resolveSignKey()) }
}

/** The headers that prove a call. One that can't be signed is sent all the same, and says so. */
export function signatureHeaders(call: SignedCall): Record<string, string> {
  try {
    const { timestamp, nonce, signature } = generateRequestSign(call)
    return { 'X-Timestamp': timestamp, 'X-Nonce': nonce, 'X-Signature': signature }
  }
  catch (error) {
    console.error('[requestSign] 签名生成失败，将以 error 标记继续请求:', error)
    return { 'X-Timestamp': String(Math.floor(Date.now() / 1000)), 'X-Nonce': Math.random().toString(36).slice(2), 'X-Signature': 'error' }
  }
}
