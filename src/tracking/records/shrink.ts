import { mask } from '@/utils/mask'

/** How many bytes a letter takes; those beyond the basic plane stand as two halves. */
function bytesOf(code: number): number {
  if (code < 0x80)
    return 1
  return code < 0x800 || (code >= 0xD800 && code < 0xE000) ? 2 : 3
}

export function byteSize(text: string): number {
  let bytes = 0
  for (let at = 0; at < text.length; at++)
    bytes += bytesOf(text.charCodeAt(at))
  return bytes
}

function cut(text: string, most: number): string {
  let bytes = 0
  for (let at = 0; at < text.length; at++) {
    bytes += bytesOf(text.charCodeAt(at))
    if (bytes > most)
      return text.slice(0, at)
  }
  return text
}

/** Any value as a text of at most so many bytes: its JSON text where that fits. No secret comes through. */
export function shrink(value: unknown, most: number): string {
  const plain = mask(value, most)
  return cut(typeof plain === 'string' ? plain : JSON.stringify(plain) ?? String(plain), most)
}
