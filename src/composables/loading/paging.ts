import type { Key, PageAnswer, Place } from '@/utils/pages'
import { onScopeDispose, shallowReactive } from 'vue'
import { $t } from '@/locale'
import { append, hasMovedUp, newRows, pageAt, placeAfter, without } from '@/utils/pages'
import { Tips } from '../ui/tips'

export interface PageQuery<Cursor = string> { page: number, limit: number, cursor?: Cursor }

/** Draws rows of a page that comes in parts, ahead of its answer, which holds them too. */
export type ShowEarly<Row> = (rows: Row[]) => void

type Ask<Row, Cursor> = (query: PageQuery<Cursor>, showEarly: ShowEarly<Row>) => Promise<PageAnswer<Row, Cursor> | Row[] | null | undefined>

interface Options<Row> {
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
      place = { ...place, passed: place.passed - count, total: place.total && place.total - count }
      list.total = place.total
      // What is under way was asked before the rows went.
      if (newest)
        load(newest.isMore)
      else if (!list.batches.length)
        list.more()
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
    return { rows: [...movedUp, ...answer.list ?? []], next: placeAfter(from, answer, limit) }
  }

  function load(isMore: boolean): Promise<boolean> {
    if (held)
      held.isMoreWanted = false
    let keepsRows = isMore
    const own = { isMore, done: take() }
    newest = own
    return own.done

    function add(rows: Row[]) {
      if (!keepsRows)
        seen = new Set()
      list.batches = append(keepsRows ? list.batches : [], newRows(rows, seen, keyOf))
      keepsRows = true
    }

    async function take(): Promise<boolean> {
      const answer = await nextRows(isMore ? place : start, rows => newest === own && add(rows)).catch(() => undefined)
      if (newest !== own)
        return newest?.done ?? false
      newest = undefined
      if (!answer) {
        if (!isMore && list.batches.length)
          Tips({ title: $t('common.networkErrorTips') })
        else
          list.state = 'failed'
        return false
      }
      add(answer.rows)
      place = answer.next
      list.total = place.total
      list.state = place.isEnd ? 'end' : 'ready'
      return true
    }
  }

  onScopeDispose(() => newest = held = undefined)
  return list
}
