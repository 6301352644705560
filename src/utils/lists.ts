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

/** The whole numbers from the first to the last. */
export const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, place) => first + place)
