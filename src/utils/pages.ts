/** What a service may tell with the rows of a page. When it tells nothing else, a short page is the last one. */
export interface PageAnswer<Row, Cursor = string> {
  list?: Row[] | null
  total?: number | string | null
  totalPage?: number | string | null
  hasMore?: boolean | null
  /** Where the next page begins, from services that count no pages. */
  cursor?: Cursor | null
  /** Why the service gives nothing, though asking again won't help. */
  refusal?: unknown
}

/** How far into the service's list the client has come. */
export interface Place<Cursor = string> {
  /** So many places of the service's list lie behind; a page takes `limit` of them, however few rows it had. */
  passed: number
  /** The most that `passed` has been, before rows were removed. */
  furthest?: number
  total?: number
  cursor?: Cursor
  /** So many pages in a row have brought nothing new. */
  barren?: number
  isEnd?: boolean
}

/** A service that promises more and sends nothing is not asked for ever. */
const mostBarrenPages = 30

/** The page to ask for next, counted from 0. After rows were removed, that's one that was there in part. */
export const pageAt = ({ passed }: Place<unknown>, limit: number) => Math.floor(passed / limit)

/** A count that services leave out, or leave at 0, when they don't know it. */
const known = (count?: number | string | null) => Number(count) || undefined

/** The rows that the list holds with those of a page, and how many of them that page added. */
interface Counts { held: number, added: number }

/** Whether the next page was there before, at least in part. */
const isRevisit = ({ passed, furthest = 0 }: Place<unknown>) => passed < furthest

function isLast(place: Place<unknown>, { list, total, totalPage, hasMore, cursor }: PageAnswer<unknown, unknown>, limit: number, { held, added }: Counts) {
  const passed = (pageAt(place, limit) + 1) * limit
  // Some services send an empty page and say that more follow.
  if (typeof hasMore === 'boolean')
    return !hasMore
  if (!list?.length)
    return true
  if (cursor)
    return false
  if (known(totalPage))
    return passed >= known(totalPage)! * limit
  if (!known(total))
    return list.length < limit
  // Pages may be short, so the rows count. Some services repeat their last page for ever.
  return passed >= known(total)! && (held >= known(total)! || (added === 0 && !isRevisit(place)))
}

export function placeAfter<Cursor>(place: Place<Cursor>, answer: PageAnswer<unknown, Cursor>, limit: number, counts: Counts): Place<Cursor> {
  const passed = (pageAt(place, limit) + 1) * limit
  const barren = counts.added ? 0 : (place.barren ?? 0) + 1
  return {
    passed,
    furthest: Math.max(passed, place.furthest ?? 0),
    total: known(answer.total),
    cursor: answer.cursor || undefined,
    barren,
    isEnd: barren >= mostBarrenPages || isLast(place, answer, limit, counts),
  }
}

/** Rows were removed and others have moved up: the list goes on with the page in which the rows that it holds end. */
export function placeWithout<Cursor>(place: Place<Cursor>, removed: number, held: number): Place<Cursor> {
  const passed = place.cursor === undefined ? Math.min(place.passed - removed, held) : place.passed
  return { ...place, passed: Math.max(0, passed), total: place.total && place.total - removed }
}

/**
 * Whether rows vanished from the service's list since the last page, so that others moved up into pages that were there
 * already. A total that falls by more than a page is an estimate that got better.
 */
export function hasMovedUp(place: Place<unknown>, { total }: PageAnswer<unknown, unknown>, limit: number): boolean {
  const vanished = (place.total ?? 0) - (known(total) ?? Infinity)
  return pageAt(place, limit) > 0 && vanished > 0 && vanished <= limit
}

export type Key = string | number | null | undefined

/** The rows that aren't in the `batches` yet, each once. Rows without a key are all different. */
export function newRows<Row>(rows: Row[], batches: Row[][], keyOf: (row: Row) => Key): Row[] {
  const seen = new Set(batches.flat().map(row => String(keyOf(row) ?? '')))
  return rows.filter((row) => {
    const key = String(keyOf(row) ?? '')
    return !key || (!seen.has(key) && seen.add(key))
  })
}

/** Rows are drawn in batches of this size, which fills rows of one to four columns. */
export const batchSize = 24

/** Adds rows at the end. Full batches stay as they are, so that nobody draws them again. */
export function append<Row>(batches: Row[][], rows: Row[]): Row[][] {
  const isOpen = batches.length > 0 && batches.at(-1)!.length < batchSize
  const rest = isOpen ? [...batches.at(-1)!, ...rows] : rows
  const added = Array.from({ length: Math.ceil(rest.length / batchSize) }, (_, index) => rest.slice(index * batchSize, (index + 1) * batchSize))
  return [...isOpen ? batches.slice(0, -1) : batches, ...added]
}

/** The old rows that follow a newer beginning of their list. None do when it ends in a row that they lack. */
export function rowsBehind<Row>(newer: Row[][], old: Row[][], keyOf: (row: Row) => Key): Row[] {
  const rows = old.flat()
  const last = newer.flat().slice(-1)
  const place = rows.findIndex(row => newRows([row], [last], keyOf).length === 0)
  return place < 0 ? [] : newRows(rows.slice(place + 1), newer, keyOf)
}

/** Takes rows out; those behind them move up. */
export function without<Row>(batches: Row[][], isGone: (row: Row) => boolean): Row[][] {
  const first = batches.findIndex(batch => batch.some(isGone))
  return first < 0 ? batches : append(batches.slice(0, first), batches.slice(first).flat().filter(row => !isGone(row)))
}
