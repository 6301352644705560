import type { AgentListLine } from '@/api/purchasingAgent'
import type { CartLine } from '@/domain/cart/cart'
import type { LocalPhotoChoice } from '@/domain/cart/shops'
import { defineStore } from 'pinia'
import { computed, markRaw, ref, shallowReactive, watch } from 'vue'
import { keyOf } from '@/domain/cart/shops'
import { useApp } from './app'

interface Identified { id: number | string }

/** Copies of ticked lines, in the order of ticking. Who asks `has` is told of that line only, so a tick redraws one row. */
function createSelection<Line extends Identified>() {
  const copies = shallowReactive(new Map<string, Line>())
  const lines = computed(() => [...copies.values()])

  const has = (line: Identified) => copies.has(keyOf(line))
  const hasAll = (some: Identified[]) => some.length > 0 && some.every(has)
  const remove = (some: Identified[]) => some.forEach(line => copies.delete(keyOf(line)))

  return markRaw({
    get lines() {
      return lines.value
    },
    has,
    hasAll,
    remove,
    clear: () => copies.clear(),
    /** Unticks them when all are ticked, else ticks them all. Tells whether they are ticked now. */
    toggle(some: Line[]): boolean {
      const wereTicked = hasAll(some)
      remove(some)
      if (!wereTicked)
        some.forEach(line => copies.set(keyOf(line), line))
      return hasAll(some)
    },
    /** Takes over what has changed of a line, if it is ticked. */
    update(line: Identified, fields: Partial<Line>) {
      const copy = copies.get(keyOf(line))
      if (copy)
        copies.set(keyOf(line), { ...copy, ...fields })
    },
    /** Takes the newest values of ticked lines. One that is missing is dropped, if the list would have to have it. */
    sync(latest: Line[], isCovered: (line: Line) => boolean = () => true) {
      const fresh = new Map(latest.map(line => [keyOf(line), line]))
      for (const [key, copy] of [...copies]) {
        const { chainEntry } = copy as Pick<CartLine, 'chainEntry'>
        if (fresh.has(key))
          copies.set(key, { ...fresh.get(key)!, chainEntry })
        else if (isCovered(copy))
          copies.delete(key)
      }
    },
  })
}

export type Selection<Line extends Identified> = ReturnType<typeof createSelection<Line>>

/** What is ticked in a list: for the checkout, and in manage mode for deleting. */
export interface Selections<Line extends Identified> { toBuy: Selection<Line>, toDelete: Selection<Line> }

const createCartStore = <Line extends Identified>(): Selections<Line> => markRaw({ toBuy: createSelection<Line>(), toDelete: createSelection<Line>() })

/** What the user has ticked in the cart, shared by all carts that are alive. It lasts for one run and one account. */
export const useCartSelection = defineStore('cartSelection', () => {
  const diy = createCartStore<CartLine>()
  const helpBuy = createCartStore<AgentListLine>()
  /** By line, what users outside the mainland have chosen: the service hears of it only at the checkout. */
  const photoChoices = markRaw(new Map<string, LocalPhotoChoice>())
  /** Counted, not flagged: each cart that is alive compares it with what it saw last. */
  const changes = ref(0)

  /** For other pages that change the cart, or may have done so: it then loads again when it is shown. */
  const markChanged = () => void changes.value++

  const app = useApp()
  let owner = app.uid
  watch(() => app.uid, (uid) => {
    if (!uid)
      return
    if (String(uid) !== String(owner))
      [diy.toBuy, diy.toDelete, helpBuy.toBuy, helpBuy.toDelete, photoChoices].forEach(kept => kept.clear())
    owner = uid
  }, { flush: 'sync' })

  return { diy, helpBuy, photoChoices, changes, markChanged }
})
