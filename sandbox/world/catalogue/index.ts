import type { Kind } from '../../pictures/address'
import type { Text } from '../translation'
import { culture } from './culture'
import { fashion } from './fashion'
import { home } from './home'
import { play } from './play'
import { tech } from './tech'

/** A name that begins with its maker, and what it usually costs new, in yen. Some things are only found used. */
export type Article = readonly [name: string, chinese: string, yen: number, found?: 'used']

export interface Option {
  name: Text
  values: readonly Text[]
}

/** All of one sort, which is also what its pictures show. */
export interface Shelf {
  kind: Kind
  name: Text
  articles: readonly Article[]
  /** What shops let one choose; people sell the one they have. */
  options?: readonly Option[]
}

export interface Department {
  name: Text
  shelves: readonly Shelf[]
}

/** Everything the marketplaces of this world can have on offer. */
export const departments: readonly Department[] = [tech, play, culture, fashion, home]

const places = new Map(departments.flatMap(({ name, shelves }, i) => shelves.map((shelf, j) => {
  const department = (i + 1) * 100
  return [shelf.kind, { shelf, category: department + j + 1, department, departmentName: name }] as const
})))

/** Where a kind of goods stands: its shelf, and the numbers of its category and of the department above. */
export const placeOf = (kind: Kind) => places.get(kind)!
