export interface Share<Item> {
  items: Item[]
  /** How many turns it gets; none counts as 1. */
  weight?: number
}

/** Merges lists by smooth weighted round robin: with weights 2 and 1 as A B A A B B, not A A B A B B. */
export function weightedInterleave<Item>(shares: Share<Item>[]): Item[] {
  let queues = shares.filter(({ items }) => items.length > 0).map(({ items, weight }) => ({ items: [...items], weight: weight || 1, credit: 0 }))
  const total = queues.reduce((sum, { weight }) => sum + weight, 0)
  const merged: Item[] = []
  while (queues.length > 0) {
    queues.forEach(queue => queue.credit += queue.weight)
    const next = queues.reduce((best, queue) => queue.credit > best.credit ? queue : best)
    next.credit -= total
    merged.push(next.items.shift()!)
    queues = queues.filter(({ items }) => items.length > 0)
  }
  return merged
}
