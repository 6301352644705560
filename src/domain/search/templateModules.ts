/*
 * Turns the JSON modules of a template site into the same sort options and filter items that
 * built-in sites get from their tables, so the query builders treat both alike. Labels come from
 * the module or are fixed here, without the message catalogue.
 */
import type { FilterItem, FilterOption } from './filters'
import type { SortOption } from './sorts'
import { safeParseModule } from '../sites/modules'
import { order } from './siteTables'

/** An entry of the sort or filter module, in which the service describes a template site. */
interface ModuleEntry {
  key?: string
  /**
   * Filters are looked up by this alone; sort entries use it only if `key` is missing or empty.
   */
  value?: string
  label?: string
  name?: string
  type?: string
  options?: unknown
  isMultiSelect?: boolean
  requestKey?: string
}

const entriesIn = safeParseModule<ModuleEntry>

/**
 * Only the type "order" adds a direction; other entries send the same query however often they are
 * tapped.
 */
export const parseTemplateSortModule = (module: unknown): SortOption[] => entriesIn(module).map((entry) => {
  const key = entry.key || entry.value || ''
  return { key, label: entry.label || entry.name || '', sort: { sort: key, ...entry.type === 'order' && { order } } }
})

/**
 * `||` lets an empty `requestKey` or label count as missing.
 */
function tags(key: string, label: string, defaultRequestKey: string, entry: ModuleEntry): FilterItem {
  const options = entriesIn(entry.options).map(({ label, name, value = '' }): FilterOption => ({ label: label || name || '', value }))
  return { key, label, kind: entry.isMultiSelect ? 'multi' : 'radio', insinuateKey: entry.requestKey || defaultRequestKey, options }
}

/**
 * The keys are the service's names, which can differ from the filter's own: "shops" becomes
 * `shop`.
 */
const TEMPLATE_FILTER_CONFIG_MAP = new Map<string | undefined, (entry: ModuleEntry) => FilterItem>([
  ['inStockOnly', () => ({ key: 'inStockOnly', label: '开启「只显示在售」', kind: 'switch', sends: { status: 'on' } })],
  ['priceRange', () => ({ key: 'priceRange', label: '价格区间', kind: 'priceRange', insinuateKey: { min: 'priceMin', max: 'priceMax' } })],
  ['condition', entry => tags('condition', '品相成色', 'itemConditionId', entry)],
  ['sellType', entry => tags('sellType', '售卖类型', 'sellType', entry)],
  ['shops', () => ({ key: 'shop', label: '店铺', kind: 'shop', insinuateKey: 'sid', single: true })],
  ['category', () => ({ key: 'category', label: '分类', kind: 'category', insinuateKey: 'cid', single: true })],
])

/**
 * Kinds not listed here, the pickers, rank 3 and come last.
 */
const ranks: Partial<Record<FilterItem['kind'], number>> = { switch: 0, priceRange: 1, radio: 2, multi: 2 }
const rankOf = ({ kind }: FilterItem) => ranks[kind] ?? 3

/** The filters of a template site: switches, the price, tags, pickers. What the client doesn't know is left out. */
export function parseTemplateFilterModule(module: unknown): FilterItem[] {
  const items = entriesIn(module).flatMap(entry => TEMPLATE_FILTER_CONFIG_MAP.get(entry.value)?.(entry) ?? [])
  // Of entries with the same key the last one wins but keeps the first one's place; sorting leaves
  // equal ranks in module order.
  return [...new Map(items.map(item => [item.key, item])).values()].sort((one, other) => rankOf(one) - rankOf(other))
}
