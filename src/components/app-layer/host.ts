import type { InjectionKey, ShallowRef } from 'vue'
import { provide, shallowRef } from 'vue'

/** Where a page wants its layers: outside of its scrolling body, which would cut them off. */
export const layerHost: InjectionKey<ShallowRef<HTMLElement | undefined>> = Symbol('layerHost')

/** For the root of a screen: gives the `:ref` of the empty `div` that takes its layers. */
export function provideLayerHost() {
  const host = shallowRef<HTMLElement>()
  provide(layerHost, host)
  return (element: unknown) => void (host.value = (element ?? undefined) as HTMLElement | undefined)
}
