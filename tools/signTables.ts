import { createHash } from 'node:crypto'

/** The signing key as two tables of numbers that give it only together, so that its text stands in no build. */
export function splitSignKey(key: string): [number[], number[]] {
  const mask = [...createHash('sha256').update(key).digest()].slice(0, key.length)
  return [mask, mask.map((number, at) => number ^ key.charCodeAt(at))]
}
