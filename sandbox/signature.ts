import type { FastifyRequest } from 'fastify'
import { Buffer } from 'node:buffer'
import { createHmac } from 'node:crypto'
import { Refusal } from './envelope'

/** How far the clock of a phone may be off. */
const tolerance = 5 * 60_000

/** A number is signed as such, which a form no longer shows: all that its values may have been. */
const formsOf = (fields: object) => Object.entries(fields).reduce<object[]>((forms, [name, value]) => {
  const meant = String(Number(value)) === value ? [Number(value), value] : [value]
  return forms.flatMap(form => meant.map(one => ({ ...form, [name]: one })))
}, [{}])

/** The texts that the signature of a call may fit, told from what has arrived. */
function textsOf({ method, url, headers, body }: FastifyRequest): string[] {
  const [path, query] = url.split(/\?(.*)/s)
  const parameters = Object.fromEntries(new URLSearchParams(query))
  const isEmpty = !body || body instanceof Buffer || Object.keys(body).length === 0
  const bodies = isEmpty ? [''] : headers['content-type']?.startsWith('application/x-www-form-urlencoded') ? formsOf(body) : [body]
  return bodies.map(content => [
    method,
    path,
    headers['x-timestamp'],
    headers['x-nonce'],
    'HEADERS',
    'QUERY',
    ...Object.keys(parameters).sort().map(name => `${name}=${parameters[name]}`),
    'BODY',
    content && JSON.stringify(content),
  ].join('\n'))
}

/** Refuses calls that aren't signed with the key, that are old, or that come a second time. */
export function signatureCheck(key: string) {
  const seen = new Set<unknown>()

  return async (request: FastifyRequest) => {
    const { 'x-timestamp': time, 'x-nonce': nonce, 'x-signature': signature } = request.headers
    // Files may come without one.
    if (!signature && request.body instanceof Buffer)
      return
    const texts = textsOf(request)
    if (!texts.some(text => signature === createHmac('sha256', key).update(text).digest('hex')))
      throw new Refusal(403, '签名错误', texts)
    if (Math.abs(Date.now() - Number(time)) > tolerance)
      throw new Refusal(403, '请求已过期')
    if (seen.has(nonce))
      throw new Refusal(403, '重复的请求')
    seen.add(nonce)
  }
}
