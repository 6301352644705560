import type { ComponentInternalInstance } from 'vue'

type CreateForPage = (page: unknown) => UniApp.SelectorQuery

/** Asks about a component's elements. Unless they are told its page, phones ask the view in front, which may be another page's. */
export function selectorQueryIn(instance: ComponentInternalInstance | null) {
  const query = __PHONE__ ? (uni.createSelectorQuery as CreateForPage)(instance?.root.proxy) : uni.createSelectorQuery()
  return query.in(instance?.proxy)
}
