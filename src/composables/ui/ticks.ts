import { computed, reactive, ref } from 'vue'

/** The rows of a list that the user ticks while tidying it up. Rows that have left the list don't count. */
export function useTicks<Row extends { id: number }>(rows: () => Row[]) {
  const isManaging = ref(false)
  const ids = reactive(new Set<number>())

  const has = (row: Row) => ids.has(row.id)
  const hasAll = (some = rows()) => some.length > 0 && some.every(has)
  const set = (some: Row[], isTicked: boolean) => some.forEach(({ id }) => isTicked ? ids.add(id) : ids.delete(id))

  function manage(isOn = !isManaging.value) {
    isManaging.value = isOn
    ids.clear()
  }

  return reactive({
    isManaging,
    rows: computed(() => rows().filter(has)),
    has,
    hasAll,
    set,
    /** Ticks these, or all; where they are all ticked already, none. */
    toggle: (some = rows()) => set(some, !hasAll(some)),
    manage,
  })
}
