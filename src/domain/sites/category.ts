/** A category of a site, as the service lists it: id, parent, linked id, name and further data. */
export interface CategoryRecord {
  i: number
  /** 0 for those at the top. */
  p: number
  l: number | string
  n: string
  e?: string
}

export interface Category {
  id: number
  pid: number
  /** By which the site itself knows it. */
  linkedId: number | string
  name: string
  /** Its picture. */
  extra?: string
  /** Absent when there are none. */
  child?: Category[]
}

/** Ids may be numbers here and texts there. */
const key = (id: number | string) => String(id || 0)

/** The categories at the top, each with those below it. */
export function categoryTree(records: CategoryRecord[]): Category[] {
  const categories = records.map(({ i, p, l, n, e }): Category => ({ id: i, pid: p, linkedId: l, name: n, extra: e }))
  const children = new Map<string, Category[]>()
  for (const category of categories) {
    const siblings = children.get(key(category.pid))
    if (siblings)
      siblings.push(category)
    else
      children.set(key(category.pid), [category])
  }
  for (const category of categories) {
    const child = children.get(key(category.id))
    if (child)
      category.child = child
  }
  return children.get('0') ?? []
}

/** From the top down to the first category with this id; empty when there is none. */
export function findCategoryPath(tree: Category[], id: number | string, key: 'id' | 'linkedId' = 'id'): Category[] {
  for (const category of tree) {
    if (String(category[key]) === String(id))
      return [category]
    const below = findCategoryPath(category.child ?? [], id, key)
    if (below.length > 0)
      return [category, ...below]
  }
  return []
}

/** The same way down to the category that its site knows by this id. */
export const findByLinkedId = (tree: Category[], linkedId: number | string) => findCategoryPath(tree, linkedId, 'linkedId')
