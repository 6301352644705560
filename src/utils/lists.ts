import { isRecord } from './isRecord'

/** The list without the items whose field has this value. */
export const ArrayRemove = <T extends object>(list: T[] | null | undefined, field: keyof T, value: unknown): T[] =>
  Array.isArray(list) ? list.filter(item => item[field] !== value) : []

/** Appends a page of items to those held; an answer that is no list leaves nothing. */
export function SplitArray<T>(items: T[] | Record<string, T> | null | undefined, held: T[] = []): T[] {
  if (!Array.isArray(items) && !isRecord(items))
    return []
  held.push(...Object.values(items))
  return held
}

/** The items by their key, in their order; those without one are left out. */
export function groupBy<T, Key>(list: T[], keyOf: (item: T) => Key | null | undefined): Map<Key, T[]> {
  const groups = new Map<Key, T[]>()
  for (const item of list) {
    const key = keyOf(item)
    if (key !== undefined && key !== null)
      groups.set(key, [...groups.get(key) ?? [], item])
  }
  return groups
}

/** A copy in random order. */
export function shuffled<T>(list: readonly T[]): T[] {
  const copy = [...list]
  for (let place = copy.length - 1; place > 0; place--) {
    const other = Math.floor(Math.random() * (place + 1));
    [copy[place], copy[other]] = [copy[other], copy[place]]
  }
  return copy
}
