import type { Category } from '../sites/category'
import type { Entry } from './filters'
import { isRecord } from '@/utils/isRecord'
import { recordsIn } from '@/utils/recordsIn'

export const INDEX_LETTERS = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ#']

/** Brands, voice actors or titles by the letter of the index, in its order; letters without any are absent. */
export type LetterBuckets = Map<string, Entry[]>

/** A brand in the words of any site. */
interface BrandRecord {
  id?: number | string
  name?: string
  subname?: string
  nameEnglish?: string
  brandId?: number | string
  brandName?: string
  alphabet?: string
  href?: string
  brandKatakanaName?: string
  brandAlphabetName?: string
}

function brandOf(brand: BrandRecord): Entry {
  const name = brand.name || brand.brandName || brand.brandKatakanaName || ''
  return {
    id: brand.href?.split('/').at(-1) ?? brand.brandId ?? brand.id ?? '',
    name,
    subname: brand.subname || brand.nameEnglish || brand.brandAlphabetName || name,
  }
}

/** Sorts a list of brands under the letters, or takes the site's own groups. What has no Latin letter stands under "#". */
export function normalizeBrandData(data: unknown): LetterBuckets {
  const groups: [string | undefined, BrandRecord[]][] = isRecord(data)
    ? Object.entries(data).map(([letter, brands]) => [letter, recordsIn(brands)])
    : recordsIn<BrandRecord>(data).map(brand => [brand.alphabet ?? brand.subname?.[0], [brand]])
  const buckets: LetterBuckets = new Map(INDEX_LETTERS.map(letter => [letter, []]))
  for (const [letter = '', brands] of groups) {
    const bucket = buckets.get(letter.toUpperCase()) ?? buckets.get('#')!
    brands.forEach(brand => bucket.push(brandOf(brand)))
  }
  return new Map([...buckets].filter(([, entries]) => entries.length > 0))
}

interface ColorRecord { id?: number | string, name?: string, colorName?: string, rgb?: string, unit?: string, ind?: number }

/** "255,0,0" as "#ff0000". */
function hexOf(unit = ''): string | undefined {
  const parts = unit.split(',').map(part => Number.parseInt(part))
  return parts.length === 3 && !parts.some(Number.isNaN) ? `#${parts.map(part => part.toString(16).padStart(2, '0')).join('')}` : undefined
}

export const normalizeColorData = (data: unknown): Entry[] => recordsIn<ColorRecord>(data)
  .map(({ id, colorName = '', name, rgb, unit, ind }, place) =>
    ({ id: String(id ?? (name || colorName)), name: name || colorName, rgb: rgb || hexOf(unit), ind: ind ?? place }))
  .filter(({ name }) => name)

export const normalizeShopData = (data: unknown): Entry[] =>
  recordsIn<{ shopId: string, shopName: string }>(data).map(({ shopId, shopName }) => ({ id: shopId, name: shopName }))

const bare = ({ id, linkedId, name }: Category): Entry => ({ id, linkedId, name })

/** A category as it is kept once chosen: without those below it, with those above. */
export const categoryEntry = (category: Category, parents: Category[]): Entry => ({ ...bare(category), parents: parents.map(bare) })

export function matching(entries: Entry[], search: string): Entry[] {
  const text = search.toLowerCase()
  return entries.filter(({ name, subname = '' }) => name.toLowerCase().includes(text) || subname.toLowerCase().includes(text))
}

export const holds = (chosen: Entry[], { id }: Pick<Entry, 'id'>) => chosen.some(entry => entry.id === id)

/** What is chosen after a tap on an entry. */
export function toggled(chosen: Entry[], entry: Entry, single = false): Entry[] {
  if (holds(chosen, entry))
    return chosen.filter(({ id }) => id !== entry.id)
  return single ? [entry] : [...chosen, entry]
}

/** What is chosen after a tap on "all": these entries too, or none of them when all were. */
export function allToggled(chosen: Entry[], entries: Entry[]): Entry[] {
  const missing = entries.filter(entry => !holds(chosen, entry))
  return missing.length > 0 ? [...chosen, ...missing] : chosen.filter(entry => !holds(entries, entry))
}
