import type { Key, PageAnswer, Place } from '@/utils/pages'
import { onScopeDispose, shallowReactive } from 'vue'
import { $t } from '@/locale'
import { isRequestError, showError } from '@/request/error'
import { append, hasMovedUp, newRows, pageAt, placeAfter, placeWithout, without } from '@/utils/pages'
import { onServiceBack } from './retry'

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
  /** Asks the same question again: what is there stays until the answer has come. Tells whether it has. */
  refresh: () => Promise<boolean>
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

/**
 * The rows of an endpoint, page by page: `const articles = usePagedList(getRecommendArticle)`. The first page is asked
 * for when the list is shown. `ask` reads what else it needs at each call; when that changes, `reload`.
 */
export function usePagedList<Row extends { id: string | number }, Cursor = string>(ask: Ask<Row, Cursor>, options?: Options<Row>): PagedList<Row>
export function usePagedList<Row, Cursor = string>(ask: Ask<Row, Cursor>, options: Options<Row> & Required<Pick<Options<Row>, 'key'>>): PagedList<Row>
export function usePagedList<Row, Cursor = string>(ask: Ask<Row, Cursor>, options: Options<Row> = {}): PagedList<Row> {
  const { limit = 20, firstPage = 1, key: keyOf = (row: Row) => (row as { id?: Key }).id } = options
  const start: Place<Cursor> = { passed: 0 }
  let place = start
  let seen = new Set<string>()
  /** The newest load; answers to all others are late. */
  let newest: { isMore: boolean, done: Promise<boolean> } | undefined
  let held: { isMoreWanted: boolean } | undefined

  const list = shallowReactive({
    batches: [] as Row[][],
    total: undefined as number | undefined,
    state: 'new' as PagedList<Row>['state'],
    error: undefined as unknown,
    keyOf,
    reload() {
      list.batches = []
      list.state = 'loading'
      return load(false)
    },
    refresh() {
      if (list.state === 'loading' && list.batches.length)
        list.state = 'ready'
      return load(false)
    },
    async more() {
      if (newest || list.state === 'end')
        return false
      if (held && list.batches.length) {
        held.isMoreWanted = true
        return false
      }
      list.state = 'loading'
      return load(list.batches.length > 0)
    },
    hold() {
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
      const before = seen.size
      gone.forEach(key => seen.delete(String(key)))
      const count = before - seen.size
      list.batches = without(list.batches, row => gone.has(keyOf(row)))
      place = placeWithout(place, count, list.batches.flat().length)
      list.total = place.total
      // What is under way was asked before the rows went.
      if (newest)
        load(newest.isMore)
      else if (!list.batches.length)
        list.more()
    },
    prepend(row: Row) {
      if (!newRows([row], seen, keyOf).length)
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

  function load(isMore: boolean): Promise<boolean> {
    if (held)
      held.isMoreWanted = false
    const from = isMore ? place : start
    let keepsRows = isMore
    let added = 0
    const own = { isMore, done: nextRows(from, showEarly).then(page => settle(take, page), error => settle(fail, error)) }
    newest = own
    return own.done

    function settle<Value>(outcome: (value: Value) => boolean | Promise<boolean>, value: Value): boolean | Promise<boolean> {
      if (newest !== own)
        return newest?.done ?? false
      newest = undefined
      return outcome(value)
    }

    function showEarly(rows: Row[]) {
      if (newest === own)
        add(rows)
    }

    function add(rows: Row[]) {
      if (!keepsRows) {
        seen = new Set()
        place = start
      }
      const fresh = newRows(rows, seen, keyOf)
      list.batches = append(keepsRows ? list.batches : [], fresh)
      added += fresh.length
      keepsRows = true
    }

    function take({ answer, rows }: Awaited<ReturnType<typeof nextRows>>) {
      add(rows)
      place = placeAfter(from, answer, limit, { held: list.batches.flat().length, added })
      list.total = place.total
      list.error = answer.refusal
      // Nothing new to scroll to, so nobody else would ask for the page behind.
      if (added === 0 && !place.isEnd)
        return load(true)
      list.state = place.isEnd ? 'end' : 'ready'
      return true
    }

    function fail(error: unknown) {
      list.error = error
      if (!keepsRows && list.batches.length)
        showError(error, $t('common.networkErrorTips'))
      else
        list.state = 'failed'
      return false
    }
  }

  onServiceBack(() => {
    if (list.state === 'failed')
      list.more()
    else if (!newest && isRequestError(list.error, 'offline'))
      list.refresh()
  })
  onScopeDispose(() => newest = held = undefined)
  return list
}
