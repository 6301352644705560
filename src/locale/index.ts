import type * as chs from './chs'
import type { Tables } from './overlay'
import texts from 'virtual:texts'
import { shallowRef } from 'vue'
import { getStorageSync } from '@/config/storage'
import { isOverlay, withOverlay } from './overlay'

type Catalogue = typeof chs
type Namespace = keyof Catalogue

/** A namespace, a dot, and a key of it: "common.tips". */
export type TextKey = { [Name in Namespace]: `${Name}.${keyof Catalogue[Name] & string}` }[Namespace]

/** The client speaks simplified Chinese only; this is what the service and some addresses call it. */
export const languageName = 'chs'

/** A developer wants the texts of this build, whatever the service corrected. */
export const isCatalogueLocked = () => Number(getStorageSync('dev_useLocalLanguage')) === 1

/** The texts of this build with the service's corrections. When they change, what shows them is drawn anew. */
const current = shallowRef<Tables>(texts)

export function correctTexts(overlay?: unknown) {
  current.value = isOverlay(overlay) ? withOverlay(texts, overlay) : texts
}

if (!isCatalogueLocked())
  correctTexts(getStorageSync('Zorvik_language_data'))

/** The text of a key as it stands, but for each `{name}` that has a value. */
export function $t(key: TextKey, values: Record<string, string | number> = {}): string {
  const dot = key.indexOf('.')
  const text = current.value[key.slice(0, dot)]?.[key.slice(dot + 1)] ?? key
  return text.replace(/\{\s*(\w+)\s*\}/g, (placeholder, name) => String(values[name] ?? placeholder))
}

/** All texts of a namespace, as a copy that may be joined with others. */
export const $groupT = <Name extends Namespace>(name: Name) => ({ ...current.value[name] }) as Catalogue[Name]

declare module 'vue' {
  /** Templates find it by itself. */
  interface ComponentCustomProperties { $t: typeof $t }
}
