import type { Category } from '../sites/category'
import { findCategoryPath } from '../sites/category'

/** The headings of a top category: those of its children that have children. */
export const groupsOf = (top?: Category): Category[] => top?.child?.filter(({ child }) => child?.length) ?? []

/** The store only shows top categories that reach down to a third level. */
export const topCategories = (tree: Category[]) => tree.filter(top => groupsOf(top).length > 0)

export const thirdLevelOf = (top?: Category) => groupsOf(top).flatMap(({ child = [] }) => child)

/** The top category that a link to any category shows, and the tab that it opens: the top's own id is that of "all". */
export function matchCategory(tree: Category[], id: number | string, isAll = false) {
  const [top, , third] = findCategoryPath(tree, id)
  return top ? { top, tabId: third && !isAll ? third.id : top.id } : undefined
}
