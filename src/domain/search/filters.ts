export type OptionValue = string | number | boolean

export type SearchParams = Record<string, unknown>

export interface FilterOption {
  label: string
  value: OptionValue
  /** The parameter that this option fills in place of its filter's. */
  fieldKey?: string
}

/** What a filter lets users choose, and under `insinuateKey` the parameter that carries the choice. */
export type FilterRule<Option = FilterOption>
  = | { kind: 'priceRange', insinuateKey: { min: string, max: string } }
    /** One that `startsOn` counts as a filter, and sends, while it is off. */
    | { kind: 'switch', sends: SearchParams, startsOn?: boolean }
    /** The default holds while nothing is chosen, and doesn't count as a filter. */
    | { kind: 'radio', insinuateKey: string, options: readonly Option[], defaultValue?: OptionValue, asRows?: boolean }
    /** Values are joined by commas, unless they go `asList`. */
    | { kind: 'multi', insinuateKey: string, options: readonly Option[], asList?: boolean }
    /** Several names stand for the levels of the tree, from the top. */
    | { kind: 'category', insinuateKey: string | readonly string[], single?: boolean }
    | { kind: 'brand' | 'shop', insinuateKey: string, single?: boolean }
    /** `byPosition` sends the places of the colours in the site's list, counted from 1. */
    | { kind: 'color', insinuateKey: string, single?: boolean, byPosition?: boolean }

export type FilterItem = FilterRule & { key: string, label: string }

/** A filter whose choices are too many for the drawer, and come from the service. */
export type PickerItem = Extract<FilterItem, { kind: 'category' | 'brand' | 'shop' | 'color' }>

/** A category, brand, colour or shop that can be chosen in a picker. */
export interface Entry {
  id: number | string
  name: string
  /** A brand's name in Latin letters. */
  subname?: string
  /** By which the site itself knows a category. */
  linkedId?: number | string
  /** The categories above, from the top. */
  parents?: Entry[]
  rgb?: string
  /** A colour's place in the site's list. */
  ind?: number
}

/** As typed; one of them may be empty. */
export interface PriceRange { min: string, max: string }

export type FilterValue = OptionValue | OptionValue[] | Entry[] | PriceRange

/** What is chosen, by the key of its filter. */
export type FilterSelection = Partial<Record<string, FilterValue>>

export const isPicker = (item: FilterItem): item is PickerItem => ['category', 'brand', 'shop', 'color'].includes(item.kind)

export const priceRangeOf = (value?: FilterValue): PriceRange => ({ min: '', max: '', ...value as PriceRange | undefined })
export const valuesOf = (value?: FilterValue) => (Array.isArray(value) ? value : []) as OptionValue[]
export const entriesOf = (value?: FilterValue) => (Array.isArray(value) ? value : []) as Entry[]

/** Whether a value narrows the search. `false` and 0 are the values of options like any other. */
export function isChosen(item: FilterItem, value?: FilterValue): boolean {
  if (item.kind === 'switch')
    return value === !item.startsOn
  if (item.kind === 'priceRange')
    return Object.values(priceRangeOf(value)).some(bound => bound !== '')
  if (item.kind === 'radio')
    return value !== undefined && value !== '' && value !== item.defaultValue
  return valuesOf(value).length > 0
}

export const countFilters = (selection: FilterSelection, items: FilterItem[]) =>
  items.filter(item => isChosen(item, selection[item.key])).length

const sharesParameter = (one: FilterItem, other: FilterItem) => isPicker(one) && isPicker(other) && one.insinuateKey === other.insinuateKey

/** The selection with another value for one filter. Of two pickers that fill the same parameter, the later one holds. */
export function withValue(selection: FilterSelection, items: FilterItem[], item: FilterItem, value?: FilterValue): FilterSelection {
  const isSet = isChosen(item, value)
  const replaced = [item, ...isSet ? items.filter(other => sharesParameter(item, other)) : []].map(({ key }) => key)
  const others = Object.entries(selection).filter(([key]) => !replaced.includes(key))
  return Object.fromEntries(isSet ? [...others, [item.key, value]] : others)
}

export function isPriceRangeReversed({ priceRange }: FilterSelection): boolean {
  const { min, max } = priceRangeOf(priceRange)
  return min !== '' && max !== '' && Number(max) < Number(min)
}

/** A category goes by its parent too: many are only called "其他". */
export function entryLabel({ name, subname, parents }: Entry): string {
  const parent = parents?.at(-1)
  return parent ? `${parent.name}-${name}` : name || subname || ''
}

/** A selection in words, as reports tell it. */
export function filterSummary(selection: FilterSelection, items: FilterItem[]): string {
  const chosen = items.filter(item => isChosen(item, selection[item.key]))
  const { min, max } = priceRangeOf(selection.priceRange)
  const conditions = (item: FilterItem) => [selection.condition].flat().map(code => ('options' in item && item.options.find(({ value }) => value === code)?.label) || code)
  const named: Record<string, (item: FilterItem) => string> = {
    category: () => `分类=${entriesOf(selection.category).map(({ name }) => name).join('、')}`,
    priceRange: () => `价格=${min || 0}-${max || '∞'}元`,
    condition: item => `成色=${conditions(item)}`,
    onSale: () => '在售',
  }
  return [
    ...Object.entries(named).flatMap(([key, describe]) => chosen.filter(item => item.key === key).map(describe)),
    ...chosen.filter(({ key }) => !(key in named)).map(({ key, label }) => label || key),
  ].join('；')
}
