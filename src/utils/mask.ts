import { parseJson } from './json'

/** Parts of the names that secrets go by, in records, addresses, headers and texts. */
const names = 'token|passw|pwd|captcha|authori-?zation|cookie|secret|signature|credential|cvv|cvc|auth_?key|(?:sms|mail|phone|verif[a-z]*|auth|security)_?code|card_?(?:no|num|um|expire|holder)'
const secretName = new RegExp(`(?:${names})[\\w.-]{0,40}[\\s:=：]{0,3}$`, 'i')
const hint = new RegExp(`${names}|code\\W`, 'i')

/**
 * `name=secret`, `"name":"secret"` and their like, also in JSON that was cut off or stands in a text itself. Japanese
 * or Chinese after "token:" is what people search for.
 */
const namedSecret = new RegExp(
  `((?:${names})[\\w-]{0,40}\\\\*["']?\\s{0,3}(?:=\\s{0,3}|:\\s{0,3}(?![^\\x20-\\x7E]))(?:bearer |basic )?)(?:(\\\\*["'])(?:(?!\\2)(?:\\\\.|.))*|[[{][^\\]}]*|[^&#\\s"'<>]*)`,
  'gis',
)
/** The codes of products are longer than one that was sent, and shorter than one that logs in. */
const namedCode = /(\bcode(?:=|\\*["']\s?:\s?\\*["']))(?=\d{4,6}\b|\w{16})\w+/gi

/** The logins of this run. Products have ids that look just like them, so nothing but the very text tells one. */
const keptSecrets = new Set<string>()
const shortestKept = 8

/** From now on `mask` leaves this text out wherever it stands, whatever it is called there. */
export function keepSecret(text: string) {
  // Nothing shorter is given out as a login, and other texts would lose their words.
  if (text.length >= shortestKept)
    keptSecrets.add(text).add(encodeURIComponent(text))
}

function withoutKept(text: string): string {
  keptSecrets.forEach(secret => text = text.replaceAll(secret, ''))
  return text
}

/** Nobody nests or encodes what he wants to be read any deeper. */
const deepest = 40
const oftenEncoded = 6

/** Many things are a "code": one that was sent to the user has four digits and more, one that logs in is long. */
const isSentCode = (value: unknown) => /\d{4}|^\w{16,}$/.test(String(value))
const isAnswer = (record: Record<string, unknown>) => 'message' in record || 'data' in record

/** Whether what follows this name or label is a secret. */
export const isSecretName = (name: unknown) => typeof name === 'string' && secretName.test(name)

const isSecret = (name: unknown, value: unknown, record: Record<string, unknown>) =>
  isSecretName(name) || (name === 'code' && isSentCode(value) && !isAnswer(record))

/** Lists of parameters name a value beside it. */
const nameBeside = (member: string, { k, key, name }: Record<string, unknown>) =>
  member === 'v' || member === 'value' ? k ?? key ?? name : undefined

/** Texts may be cut anywhere, also within a letter. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  }
  catch {
    return text.replace(/%([2-7][\da-f])/gi, (_, digits) => String.fromCharCode(Number.parseInt(digits, 16)))
  }
}

function maskEncoded(piece: string, times: number): string {
  if (!/%[2-7]/.test(piece))
    return piece
  const plain = decode(piece)
  const masked = times < oftenEncoded ? maskText(plain, times + 1) : ''
  return masked === plain ? piece : encodeURIComponent(masked)
}

function maskText(text: string, times = 0): string {
  if (!hint.test(text))
    return text
  const start = text.search(/[{[]/)
  const end = Math.max(text.lastIndexOf('}'), text.lastIndexOf(']')) + 1
  const json = start >= 0 && end > start ? text.slice(start, end) : ''
  const parsed = parseJson(json)
  if (typeof parsed === 'object') {
    const masked = JSON.stringify(mask(parsed))
    const kept = masked === JSON.stringify(parsed) ? json : masked
    return maskText(text.slice(0, start), times) + kept + maskText(text.slice(end), times)
  }
  return text
    .replace(namedSecret, '$1$2')
    .replace(namedCode, '$1')
    .split(/([\s"'<>&=?#]+)/)
    .map(piece => maskEncoded(piece, times))
    .join('')
}

/** An error as one text; some engines leave its message out of the stack. */
export const errorText = (error: Error) => error.stack?.includes(error.message) ? error.stack : `${error}\n${error.stack ?? ''}`

/**
 * A plain copy of any value, in which every secret is empty: whatever is logged, kept or uploaded goes through here
 * first. Members, lists and texts end where `room` characters are used up, so that a large value costs no more than a
 * small one.
 */
export function mask(value: unknown, room = 1024 * 1024): unknown {
  const parents: object[] = []

  function copyMembers(record: Record<string, unknown>, isWithin: boolean) {
    const copy: Record<string, unknown> = {}
    for (const name in record) {
      if (room <= 0)
        break
      room -= name.length
      const member = record[name]
      copy[withoutKept(name)] = copyOf(member, isWithin || isSecret(name, member, record) || isSecret(nameBeside(name, record), member, record))
    }
    return copy
  }

  function copyItems(list: unknown[], isWithin: boolean) {
    const copy: unknown[] = []
    // Among others of its kind: a list of two names is none.
    const isPair = list.length === 2 && Array.isArray(parents[parents.length - 2]) && isSecret(list[0], list[1], {})
    for (const item of list) {
      if (room <= 0)
        break
      copy.push(copyOf(item, isWithin || (isPair && copy.length === 1)))
    }
    return copy
  }

  function copyContent(value: object, isWithin: boolean): unknown {
    if (Array.isArray(value))
      return copyItems(value, isWithin)
    if ('toJSON' in value && typeof value.toJSON === 'function')
      return copyOf(value.toJSON(), isWithin)
    const kind = Object.prototype.toString.call(value)
    return kind === '[object Object]' ? copyMembers(value as Record<string, unknown>, isWithin) : kind
  }

  function copyObject(value: object, isWithin: boolean): unknown {
    if (parents.includes(value) || parents.length > deepest)
      return '…'
    parents.push(value)
    const copy = copyContent(value, isWithin)
    parents.pop()
    return copy
  }

  function copyOf(value: unknown, isWithin: boolean): unknown {
    room--
    if (value instanceof Error)
      return copyOf(errorText(value), isWithin)
    if (typeof value === 'object' && value !== null)
      return copyObject(value, isWithin)
    if (typeof value === 'string') {
      const text = isWithin ? '' : maskText(withoutKept(value).slice(0, Math.max(room, 0)))
      room -= text.length
      return text
    }
    if (typeof value === 'number')
      return isWithin ? 0 : value
    return typeof value === 'boolean' || value === undefined || value === null ? value : String(value)
  }

  return copyOf(value, false)
}
