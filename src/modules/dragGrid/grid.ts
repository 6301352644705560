import { clamp } from '@/utils/clamp'

export interface Point { x: number, y: number }

/** Equal tiles in rows, in pixels. */
export interface Grid {
  count: number
  columns: number
  gap: number
  tile: { width: number, height: number }
  width: number
  height: number
}

interface Room { width: number, columns: number, minRows: number, tileHeight: number, gap: number }

export function layOut(count: number, { width, columns, minRows, tileHeight, gap }: Room): Grid {
  const tile = { width: Math.floor((width - gap * (columns - 1)) / columns), height: tileHeight }
  const rows = Math.max(minRows, Math.ceil(count / columns))
  return { count, columns, gap, tile, width: columns * (tile.width + gap) - gap, height: rows * (tile.height + gap) - gap }
}

/** The top left corner of the tile at a position. */
export const slotOf = ({ columns, gap, tile }: Grid, position: number): Point =>
  ({ x: position % columns * (tile.width + gap), y: Math.floor(position / columns) * (tile.height + gap) })

/** A dragged tile stays in the grid wherever the finger goes. */
export const keepInside = ({ width, height, tile }: Grid, { x, y }: Point): Point =>
  ({ x: clamp(x, 0, width - tile.width), y: clamp(y, 0, height - tile.height) })

/** The position that a tile with this corner would drop into: the filled one nearest to its centre. */
export function targetOf({ count, columns, gap, tile }: Grid, { x, y }: Point): number {
  const row = clamp(Math.floor((y + tile.height / 2) / (tile.height + gap)), 0, Math.ceil(count / columns) - 1)
  const column = clamp(Math.floor((x + tile.width / 2) / (tile.width + gap)), 0, columns - 1)
  return clamp(row * columns + column, 0, count - 1)
}

/** The order after one of its items went to a position; those between close up. */
export function moveTo<Item>(order: Item[], item: Item, position: number): Item[] {
  const others = order.filter(other => other !== item)
  return [...others.slice(0, position), item, ...others.slice(position)]
}
