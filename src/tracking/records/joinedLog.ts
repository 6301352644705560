import { parseJson } from '@/utils/json'

function valueOf(piece: string): unknown {
  if (piece === '---NULL---')
    return null
  if (piece === '---UNDEFINED---')
    return undefined
  const text = piece.replace(/---(?:BEGIN|END):.*?---/g, '')
  return piece.includes('---BEGIN:JSON---') ? parseJson(text) : text
}

/** The values of a line that a phone's runtime has put into one text, followed by its place in the code. */
export function splitJoinedLog(line: string): unknown[] {
  const pieces = line.split('---COMMA---')
  const last = pieces.pop()!
  const [said, place, ...more] = last.split(' at ')
  const hasPlace = place !== undefined && more.length === 0 && last.includes(':')
  return [...pieces, ...hasPlace ? [said, `at ${place}`] : [last]].map(valueOf)
}
