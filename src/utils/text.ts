import { isRecord } from './isRecord'

/** How much room a text takes in lines of so many half cells, and the lines; Chinese takes two half cells a character. */
export function textByteLength(text: string, width: number): [units: number, lines: string[], count: number] {
  const lines = ['']
  let units = 0
  for (const character of text) {
    const isWide = character.charCodeAt(0) > 255
    units += isWide ? 2 : 1
    if (units > lines.length * width) {
      lines.push('')
      // What didn't fit leaves half a cell behind.
      units += isWide ? 1 : 0
    }
    lines[lines.length - 1] += character
  }
  return [units, lines, lines.length]
}

/** "山***" for all to see. */
export const formatName = (name: string) => [...name].map((character, index) => index ? '*' : character).join('')

export const trim = (value: unknown) => String(value).trim()

/** Numbers as texts, at any depth; records are changed in place. */
export function toStringValue(value: unknown): unknown {
  if (typeof value === 'number')
    return String(value)
  if (Array.isArray(value))
    return value.map(toStringValue)
  if (isRecord(value))
    Object.keys(value).forEach(field => value[field] = toStringValue(value[field]))
  return value
}

/** "07", as clocks and dates have it. */
export const twoDigits = (count: number) => String(count).padStart(2, '0')
