import type { Portion } from './columns'
import type { PagedList } from '@/composables/loading/paging'
import { nextTick, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { deal, firstOutdated, portionSize, rowsOfPortion } from './columns'

/** The screen has this long for itself between two portions, in ms. */
const pause = 50

interface Waterfall<Row> { list: PagedList<Row>, columns: number, leastWait: number }

/** Brings the rows of a list to the screen a few at a time, and holds its next page back meanwhile. */
export function usePortions<Row>(waterfall: Waterfall<Row>, measureColumns: () => Promise<number[]>) {
  const portions = shallowRef<Portion<Row>[]>([])
  const isDrawing = ref(false)

  let rows: Row[] = []
  let timer: ReturnType<typeof setTimeout> | undefined
  /** Counts the fresh starts: what waited across one has nothing to do. */
  let round = 0

  const wait = (time: number) => new Promise(resolve => timer = setTimeout(resolve, time))

  function stop() {
    round++
    clearTimeout(timer)
  }

  async function draw(delay = 0) {
    const own = round
    const { list, columns } = waterfall
    isDrawing.value = true
    list.hold()
    if (delay)
      await wait(delay)

    while (firstOutdated(portions.value, rows) >= 0) {
      const measured = portions.value.length ? await measureColumns() : []
      if (own !== round)
        return
      const place = firstOutdated(portions.value, rows)
      if (place < 0)
        break
      // The heights tell nothing about a portion in the middle.
      const heights = Array.from({ length: columns }, (_, column) => place === portions.value.length ? measured[column] ?? 0 : 0)
      const drawn = [...portions.value]
      drawn[place] = deal(rowsOfPortion(rows, place), place * portionSize, heights)
      portions.value = drawn
      await nextTick()
      if (own !== round)
        return
      await wait(pause)
    }
    isDrawing.value = false
    list.release()
  }

  watch([() => waterfall.list, () => waterfall.columns, () => waterfall.list.batches], ([list, columns, batches], [listBefore, columnsBefore]) => {
    rows = batches.flat()
    const isAwaited = !rows.length && (list.state === 'new' || list.state === 'loading')
    if (isAwaited || list !== listBefore || columns !== columnsBefore) {
      stop()
      if (list !== listBefore)
        listBefore?.release()
      portions.value = []
      draw(isAwaited ? waterfall.leastWait : 0)
      return
    }
    portions.value = portions.value.slice(0, Math.ceil(rows.length / portionSize))
    if (!isDrawing.value)
      draw()
  }, { immediate: true })

  onScopeDispose(() => {
    stop()
    waterfall.list.release()
  })

  return { portions, isDrawing }
}
