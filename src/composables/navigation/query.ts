import type { Ref } from 'vue'
import type { Query } from '@/platform/pageQuery'
import { getCurrentInstance, ref } from 'vue'
import { decodeQuery } from '@/platform/pageQuery'

interface Instance { $pageInstance?: Instance, root: Instance, proxy: { $page?: { route: string, options?: Query } } }

function ownAddress() {
  const instance = getCurrentInstance() as Instance | null
  // On phones each page is the root of a tree of its own.
  return (__PHONE__ ? instance?.root : instance?.$pageInstance)?.proxy.$page
}

/** The address of the page up to its "?", for a screen that has several. */
export const usePath = () => `/${ownAddress()?.route ?? ''}`

/**
 * What the address of the page says after its "?", decoded, from the first line of a screen's or a widget's script on:
 * `const id = useQuery('id')` is a ref that is empty when the address has none, `const { id, from } = useQuery()` all of it.
 */
export function useQuery<Values extends object = Query>(): Readonly<Partial<Values>>
export function useQuery(name: string, fallback?: string): Ref<string>
export function useQuery(name?: string, fallback = '') {
  const values = ownAddress()?.options ?? {}
  const query = __PHONE__ ? decodeQuery(values) : values
  return name === undefined ? query : ref(query[name] || fallback)
}
