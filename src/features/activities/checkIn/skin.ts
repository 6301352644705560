import { computed, reactive } from 'vue'
import { cdnUrl } from '@/config/pictures'
import { useCheckInSkin } from '@/store/checkInSkin'

export type Section = 'global' | 'home' | 'popup' | 'drawer' | 'rule'

const isColor = (value: string) => /^(?:#|rgb)/.test(value)

/** Enough to play by when the service has sent no skin. */
const plainColours = {
  boardBackgroundColor: '#8fd6ff',
  textColorsBody: '#5a3214',
  textColorsStrong: '#ff5a3c',
  textColorsSubText: '#8a6a50',
  cardColorsContent: '#fff3dc',
  cardColorsBorder: '#ffd9a0',
}

function textsOf(section: Section): [key: string, value: string][] {
  return Object.entries(useCheckInSkin().skin[section] ?? {}).filter(([, value]) => typeof value === 'string' && value !== '')
}

/** The addresses of the pictures of these sections. */
export const skinPictures = (sections: Section[]) =>
  [...new Set(sections.flatMap(textsOf).filter(([, value]) => !isColor(value)).map(([, address]) => cdnUrl(address)))]

/**
 * Those that have come since the client was started. Styles name no others: until a picture is there its place has a plain
 * colour, and browsers go on showing nothing where a background has failed once.
 */
export const fetchedPictures = reactive(new Set<string>())

/** The sections laid over "global", the later over the earlier: their `values`, and the `style` that gives each key to the styles as a variable. */
export function useSkin(...sections: Section[]) {
  const values = computed((): Partial<Record<string, string>> => ({ ...plainColours, ...Object.fromEntries(['global' as const, ...sections].flatMap(textsOf)) }))
  const style = computed(() => Object.fromEntries(Object.entries(values.value)
    .filter(([, value = '']) => isColor(value) || fetchedPictures.has(cdnUrl(value)))
    .map(([key, value = '']) => [`--${key}`, isColor(value) ? value : `url(${JSON.stringify(cdnUrl(value))})`])))
  return { values, style }
}
