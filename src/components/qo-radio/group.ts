import type { InjectionKey, Ref } from 'vue'

export type RadioValue = string | number

/** What a group offers the radios in it. */
export const radioGroup: InjectionKey<{ selected: Readonly<Ref<RadioValue | undefined>>, select: (value: RadioValue) => void }> = Symbol('radioGroup')
