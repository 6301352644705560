import type { Entry, FilterItem, FilterSelection, FilterValue, SearchParams } from './filters'
import { entriesOf, isChosen, priceRangeOf, valuesOf } from './filters'

const idOf = ({ linkedId, id }: Entry) => linkedId || id

/** One parameter for each level down to the first chosen category, as far as the site has names for them. */
function byLevel(names: readonly string[], [category]: Entry[]): SearchParams {
  const path = [...category.parents ?? [], category]
  return Object.fromEntries(path.slice(0, names.length).map((entry, level) => [names[level], idOf(entry)]))
}

function paramsOf(item: FilterItem, value?: FilterValue): SearchParams {
  if (!isChosen(item, value))
    return item.kind === 'radio' && item.defaultValue ? { [item.insinuateKey]: item.defaultValue } : {}
  switch (item.kind) {
    case 'switch':
      return item.sends
    case 'priceRange': {
      const { min, max } = priceRangeOf(value)
      return { ...min !== '' && { [item.insinuateKey.min]: min }, ...max !== '' && { [item.insinuateKey.max]: max } }
    }
    case 'radio':
      return { [item.options.find(option => option.value === value)?.fieldKey ?? item.insinuateKey]: value }
    case 'multi':
      return { [item.insinuateKey]: item.asList ? valuesOf(value) : valuesOf(value).join() }
  }
  const entries = entriesOf(value)
  if (typeof item.insinuateKey !== 'string')
    return byLevel(item.insinuateKey, entries)
  if (item.kind === 'color' && item.byPosition)
    return { [item.insinuateKey]: entries.map(({ ind = 0 }) => ind + 1) }
  return { [item.insinuateKey]: entries.map(idOf).join() }
}

/** What a site is sent for a selection, with the defaults of what isn't chosen. Where two filters fill one parameter, the later one holds. */
export const buildFilterQuery = (selection: FilterSelection, items: FilterItem[]): SearchParams =>
  Object.assign({}, ...items.map(item => paramsOf(item, selection[item.key])))
