import type { HomeCategory } from '@/domain/home/home'
import { computed, shallowRef, watch } from 'vue'
import { setUserInterestCategory } from '@/api/configuration'
import { sortCategories } from '@/domain/home/home'
import { useApp } from '@/store/app'
import { useHome } from '@/store/home'

export type CategoryId = HomeCategory['categoryId']

const idsOf = (categories: HomeCategory[]) => categories.map(({ categoryId }) => categoryId)

/** The categories there are, in an order that may be older than they: new ones come last. */
export function arrange(categories: HomeCategory[], order: CategoryId[]): HomeCategory[] {
  const known = sortCategories(categories, order.map(id => ({ id })))
  return [...known, ...categories.filter(category => !known.includes(category))]
}

/** The order that the user gives the categories. The tabs take it on once the service has it. */
export function useCategoryOrder() {
  const app = useApp()
  const home = useHome()

  /** What the user wants and the service doesn't have yet. */
  const wish = shallowRef<CategoryId[]>()
  const order = computed({
    get: () => idsOf(arrange(home.newHomeClassify, wish.value ?? [])),
    set: ids => wish.value = ids,
  })
  watch(() => app.uid, () => wish.value = undefined)

  async function send() {
    const { uid } = app
    const sent = wish.value
    const ids = order.value
    if (ids.join() !== idsOf(home.newHomeClassify).join()) {
      await setUserInterestCategory(ids)
      if (app.uid === uid)
        home.set_newHomeClassify(arrange(home.newHomeClassify, ids))
    }
    if (wish.value === sent)
      wish.value = undefined
  }

  /** One after the other, so that the service ends with the newest order. After a failure the wish waits for the next time. */
  let saving = Promise.resolve()
  const save = () => saving = saving.then(send).catch(() => {})

  return { order, save }
}
