import type { Key, PageAnswer, Place } from '@/utils/pages'
import { onScopeDispose, shallowReactive } from 'vue'
import { $t } from '@/locale'
import { isRequestError, showError } from '@/request/error'
import { append, hasMovedUp, newRows, pageAt, placeAfter, placeWithout, rowsBehind, without } from '@/utils/pages'
import { onServiceBack, useRetry } from './retry'

export interface PageQuery<Cursor = string> {
  page: number
  limit: number
  /** As the last answer gave it. Where pages are shown in portions, it also holds the goods that are yet to be shown. */
  cursor?: Cursor
}

/** Draws rows of a page that comes in parts, ahead of its answer, which holds them too. */
export type ShowEarly<Row> = (rows: Row[]) => void

export type Ask<Row, Cursor> = (query: PageQuery<Cursor>, showEarly: ShowEarly<Row>) => Promise<PageAnswer<Row, Cursor> | Row[] | null | undefined>

export interface Options<Row> {
  /** Rows of a page. */
  limit?: number
  /** Some services count their pages from 0. */
  firstPage?: 0 | 1
  /** What tells a row from all others; its `id`, when it has one. */
  key?: (row: Row) => Key
}

/** A list that `<paged-list>` and `<paged-rows>` show. */
export interface PagedList<Row> {
  /** The rows in the order of the service. */
  readonly batches: Row[][]
  readonly total?: number
  readonly state: 'new' | 'loading' | 'ready' | 'failed' | 'end'
  /** Why the newest load failed, or was refused for good. */
  readonly error?: unknown
  keyOf: (row: Row) => Key
  /** Asks another question: what the last one brought goes away at once. */
  reload: () => Promise<boolean>
  /** For a pull: the first page takes the place of all rows once it has come. Tells whether it has; the user hears why not. */
  refresh: () => Promise<boolean>
  /**
   * For what may have changed without a pull: asks for the pages that were read, and each takes the place of its old rows,
   * so the reader stays at his row. He hears of no failure, and what got no answer is tried until it comes.
   */
  update: () => Promise<void>
  /** Asks for the next page, or again for the one that failed. */
  more: () => Promise<boolean>
  /** While rows are still being drawn, the wish for a next page is kept, and `release` fulfils it. */
  hold: () => void
  release: () => void
  /** Takes out what the service has removed. */
  remove: (...rows: Row[]) => void
  /** Puts in front what the service has put there. */
  prepend: (row: Row) => void
  replace: (row: Row, changed: Row) => void
}

interface Loading {
  /** The "next" page behind the rows, the "first" in place of all of them, or "all" pages that they came by. */
  pages: 'next' | 'first' | 'all'
  done?: Promise<boolean>
}

/**
 * The rows of an endpoint, page by page: `const articles = usePagedList(getRecommendArticle)`. The first page is asked
 * for when the list is shown. `ask` reads what else it needs at each call; when that changes, `reload`.
 */
export function usePagedList<Row extends { id: string | number }, Cursor = string>(ask: Ask<Row, Cursor>, options?: Options<Row>): PagedList<Row>
export function usePagedList<Row, Cursor = string>(ask: Ask<Row, Cursor>, options: Options<Row> & Required<Pick<Options<Row>, 'key'>>): PagedList<Row>
export function usePagedList<Row, Cursor = string>(ask: Ask<Row, Cursor>, options: Options<Row> = {}): PagedList<Row> {
  const { limit = 20, firstPage = 1, key: keyOf = (row: Row) => (row as { id?: Key }).id } = options
  const start: Place<Cursor> = { passed: 0 }
  /** Where the rows end in the service's list. */
  let place = start
  /** Answers to all other loads are late. */
  let newest: Loading | undefined
  let held: { isMoreWanted: boolean } | undefined
  /** Only waterfalls draw their rows bit by bit. New ones in front would move all others there. */
  let isWaterfall = false

  const countOf = (batches: Row[][]) => batches.flat().length

  const list = shallowReactive({
    batches: [] as Row[][],
    total: undefined as number | undefined,
    state: 'new' as PagedList<Row>['state'],
    error: undefined as unknown,
    keyOf,
    reload() {
      list.batches = []
      list.state = 'loading'
      place = start
      return load('next')
    },
    refresh() {
      if (held)
        held.isMoreWanted = false
      return load('first')
    },
    update: useRetry(async () => {
      // Who pulls meanwhile is still to hear what comes of it.
      if (!await load(newest?.pages === 'first' ? 'first' : 'all') && isRequestError(list.error, 'offline'))
        throw list.error
    }),
    async more() {
      if (list.state === 'end' || (newest && newest.pages !== 'all'))
        return false
      if (held && list.batches.length) {
        held.isMoreWanted = true
        return false
      }
      list.state = 'loading'
      return newest?.done ?? load('next')
    },
    hold() {
      isWaterfall = true
      held = { isMoreWanted: false }
    },
    release() {
      const wish = held
      held = undefined
      if (wish?.isMoreWanted)
        list.more()
    },
    remove(...rows: Row[]) {
      const gone = new Set(rows.map(keyOf))
      const before = countOf(list.batches)
      list.batches = without(list.batches, row => gone.has(keyOf(row)))
      const count = countOf(list.batches)
      place = placeWithout(place, before - count, count)
      list.total = place.total
      if (count === 0)
        list.more()
    },
    prepend(row: Row) {
      if (!newRows([row], list.batches, keyOf).length)
        return
      list.batches = append([], [row, ...list.batches.flat()])
      place = { ...place, passed: place.passed + 1, total: (place.total ?? 0) + 1 }
      list.total = place.total
    },
    replace(row: Row, changed: Row) {
      const key = keyOf(row)
      list.batches = list.batches.map(batch => batch.some(other => keyOf(other) === key) ? batch.map(other => keyOf(other) === key ? changed : other) : batch)
    },
  })

  async function answerTo(page: number, cursor?: Cursor, showEarly: ShowEarly<Row> = () => {}): Promise<PageAnswer<Row, Cursor>> {
    const answer = await ask({ page: page + firstPage, limit, ...cursor !== undefined && { cursor } }, showEarly)
    return Array.isArray(answer) ? { list: answer } : answer ?? {}
  }

  async function nextRows(from: Place<Cursor>, showEarly: ShowEarly<Row>) {
    const page = pageAt(from, limit)
    const answer = await answerTo(page, from.cursor, showEarly)
    const movedUp = hasMovedUp(from, answer, limit) ? (await answerTo(page - 1)).list ?? [] : []
    return { answer, rows: [...movedUp, ...answer.list ?? []].filter(row => row !== null) }
  }

  function load(pages: Loading['pages']): Promise<boolean> {
    const own: Loading = newest = { pages }
    return own.done = run(own)
  }

  async function run(own: Loading): Promise<boolean> {
    let shown = list.batches
    let [batches, end] = own.pages === 'next' ? [shown, place] : [[], start]
    let added = 0
    let refusal: unknown
    /** What the reader has seen of the pages that are yet to come anew. */
    let behind: Row[] = []

    function add(rows: Row[]) {
      const fresh = newRows(rows, batches, keyOf)
      batches = append(batches, fresh)
      added += fresh.length
    }

    function showEarly(rows: Row[]) {
      if (newest !== own || list.batches !== shown || own.pages !== 'next')
        return
      add(rows)
      shown = list.batches = batches
    }

    /** Nobody scrolls to a page that brought nothing. And while a next page is awaited, all pages are one more. */
    const isMoreNeeded = () => added === 0
      || (own.pages === 'all' && end.passed < place.passed + (list.state === 'loading' ? limit : 0))

    try {
      do {
        added = 0
        const { answer, rows } = await nextRows(end, showEarly)
        if (newest !== own)
          return newest?.done ?? false
        // This was asked before rows were changed here.
        if (list.batches !== shown)
          return load(own.pages)
        add(rows)
        end = placeAfter(end, answer, limit, { held: countOf(batches), added })
        refusal = answer.refusal
        behind = own.pages === 'all' && !end.isEnd ? rowsBehind(batches, shown, keyOf) : []
        if (behind.length)
          shown = list.batches = append(batches, behind)
      } while (!end.isEnd && isMoreNeeded())
    }
    catch (error) {
      if (newest !== own)
        return newest?.done ?? false
      newest = undefined
      list.error = error
      // Without rows only a list that is known to be empty has anything to show.
      if (list.state === 'loading' || (list.state !== 'end' && !list.batches.length))
        list.state = 'failed'
      if (own.pages === 'first')
        showError(error, $t('common.networkErrorTips'))
      return false
    }
    newest = undefined
    list.error = refusal
    if (!behind.length)
      list.batches = batches
    place = end
    list.total = end.total
    list.state = end.isEnd ? 'end' : 'ready'
    return true
  }

  onServiceBack(() => {
    if (list.state === 'failed')
      list.more()
    else if (!newest && !isWaterfall && isRequestError(list.error, 'offline'))
      list.update()
  })
  onScopeDispose(() => newest = held = undefined)
  return list
}
