import type { InjectionKey, ShallowRef } from 'vue'

/** Where a page wants its layers: outside of its scrolling body, which would cut them off. */
export const layerHost: InjectionKey<ShallowRef<HTMLElement | undefined>> = Symbol('layerHost')
