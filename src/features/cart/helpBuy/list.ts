/*
 * Keeps the lines a logged-in user has put on the agent's list, loaded in pages, and carries
 * quantity changes and deletions to the service. Whatever is loaded flows through a watcher into
 * the two selections, so the ticks follow the list. Changes go to the service first; the selection
 * and the list take them over once they are accepted, and the separate count is then reloaded.
 */
import type { Scroller } from '../shared/scrolling'
import type { AgentListLine } from '@/api/purchasingAgent'
import { computed, shallowRef, watch } from 'vue'
import { delPurchaseAgentList, getPurchaseAgentList, getPurchaseAgentListCount, getPurchaseAgentListDetail, purchaseAgentListChangeNum } from '@/api/purchasingAgent'
import { useLoad } from '@/composables/loading/load'
import { usePagedList } from '@/composables/loading/paging'
import { withRecheck } from '@/composables/loading/recheck'
import { COUNT_CHANGE_TYPE } from '@/domain/cart/quantity'
import { quantitySignature } from '@/domain/cart/shops'
import { useApp } from '@/store/app'
import { useCartSelection } from '@/store/cartSelection'
import { cartFunnel } from '@/tracking/funnels'
import { getCountChangeParams } from '@/tracking/funnels/cart/params'
import { useScrollTracking } from '../shared/scrolling'

/** What the user has asked the purchasing agent to buy, page by page; `onChange` is called when it may be another one at the service. */
export function useHelpBuyList(onChange: () => void) {
  const app = useApp()
  const { toBuy, toDelete } = useCartSelection().helpBuy

  const list = usePagedList<AgentListLine>(async query => app.isLogin ? getPurchaseAgentList(query) : [], { limit: 50 })
  const count = useLoad(async () => app.isLogin ? (await getPurchaseAgentListCount()).purchaseAgentListNumber : 0, { immediate: false, silent: true })
  const lines = computed(() => list.batches.flat())

  // Nothing is synced while logged out or while the list is loading, so ticks aren't matched
  // against an unfinished list.
  watch(lines, (latest) => {
    if (!app.isLogin || list.state === 'loading')
      return
    toBuy.sync(latest)
    toDelete.sync(latest)
  })

  // A list that is still new gets its first page through `more`; one that has been loaded is
  // refreshed.
  function load() {
    count.reload()
    return list.state === 'new' ? list.more() : list.refresh()
  }

  /** Loads in the background, and tells whether lines or quantities are others now. */
  async function compare(): Promise<boolean> {
    const before = lines.value
    count.reload()
    await list.update()
    // The reader may have scrolled to further ones meanwhile.
    return quantitySignature(before) !== quantitySignature(lines.value.slice(0, before.length))
  }

  // Steps still under way. `settled` waits for those present when it is called; a finished one has
  // left the set, whether it failed or not.
  const steps = new Set<Promise<unknown>>()

  async function step(line: AgentListLine, by: 1 | -1) {
    const number = line.number + by
    const { id } = line
    // The check compares against the expected number: a line at 3 with `by` -1 asks for "subtract"
    // and expects 2. The selection is updated within this promise, so after `settled` it holds the
    // new quantity.
    const asked = withRecheck(
      () => purchaseAgentListChangeNum({ id, type: by > 0 ? 'add' : 'subtract' }),
      async () => (await getPurchaseAgentListDetail({ id })).number === number,
      compare,
    ).then(() => toBuy.update(line, { number }))
    steps.add(asked)
    // A failure still reports the change, but is thrown on from here, so the list keeps the old
    // quantity and nothing is tracked.
    await asked.finally(() => {
      steps.delete(asked)
      onChange()
    })
    list.replace(line, { ...line, number })
    count.reload()
    cartFunnel.track('cartItemCountChange', getCountChangeParams(line, line.number, number, by > 0 ? COUNT_CHANGE_TYPE.ADD : COUNT_CHANGE_TYPE.SUB))
  }

  /** Those that the service has deleted go, also when others fail. */
  async function remove(gone: AgentListLine[]) {
    const { length } = lines.value
    // One request covers as many lines as are loaded: with three pages of 50 it asks for 150.
    const isDeleted = async (id: AgentListLine['id']) => !(await getPurchaseAgentList({ page: 1, limit: length })).list?.some(line => line.id === id)
    const outcomes = await Promise.allSettled(gone.map(({ id }) => withRecheck(() => delPurchaseAgentList(id), () => isDeleted(id))))
    onChange()
    // Outcomes stand in the order of `gone`, so the index pairs each with its line.
    const deleted = gone.filter((_, place) => outcomes[place].status === 'fulfilled')
    toBuy.remove(deleted)
    toDelete.remove(deleted)
    list.remove(...deleted)
    count.reload()
    const failure = outcomes.find(outcome => outcome.status === 'rejected')
    if (!failure)
      return
    // Not awaited: the list catches up in the background while the caller gets the first failure.
    compare()
    throw failure.reason
  }

  // A new list is left alone, as `load` will fetch its first page.
  function reset() {
    count.data = undefined
    if (list.state !== 'new')
      list.reload()
  }

  return {
    list,
    count,
    lines,
    scroller: shallowRef<Scroller>(),
    tracking: useScrollTracking(),
    load,
    compare,
    reset,
    step,
    /** Waits for the steps that are under way, and rejects when one failed. */
    settled: () => Promise.all(steps),
    remove,
  }
}

export type HelpBuyList = ReturnType<typeof useHelpBuyList>
