/*
 * Turns a site's condition codes into labelled, coloured grades for tags and filters. Constant
 * tables hold the codes with the keys of their texts, and a map ties tables to site keys.
 * `getConditionOptions` picks the table and has `labelled` look its texts up, or reads the scale
 * out of the site's filter modules when there is no table. The resulting list is what
 * `getConditionTagById` searches for a product's code. Tables keep codes as texts, numbers or
 * booleans, so that search compares them as text.
 */
import type { BySite } from '../sites/site'
import { safeParseModule } from '../sites/modules'

/** One grade of a site's scale, as tags and filters show it. */
export interface ConditionOption {
  /**
   * Already looked up when it comes from a table; a scale from filter modules brings its own
   * words.
   */
  label: string
  /** The site's code, as the service sends it. */
  value: string | number | boolean
  /**
   * Place in the scale from 0, set while the list is built. It isn't the code: Yahoo's '6' has
   * index 3.
   */
  index: number
  /**
   * Absent for tables that name no colour, such as those of Yahoo, Suruga and MAGI.
   */
  tagsType?: TagType
  /** Drawn in the tag. */
  letter?: string
  /**
   * Among the tables only Hardoff's sets this and `borderColor`. A scale from filter modules has
   * an empty text where the service names no colour, so test for emptiness and not just for
   * undefined.
   */
  textColor?: string
  borderColor?: string
}

type TagType = 'success' | 'primary' | 'warning' | 'danger' | 'info'

/** A row of a table; `text` is the key of its label in the message catalogue. */
type Grade<Key extends string = string> = Omit<ConditionOption, 'label' | 'index'> & { text: Key }

/** The cards of the home page have words and colours of their own for these grades. */
export const MERCARI_CONDITION_OPTIONS = [
  { value: '1', text: 'search.conditionNewUnused', tagsType: 'success', onCard: { text: 'common.brandNew', type: 'success' } },
  { value: '2', text: 'search.conditionNearUnused', tagsType: 'success', onCard: { text: 'common.nearUnused', type: 'primary' } },
  { value: '3', text: 'search.conditionNoDirt', tagsType: 'primary', onCard: { text: 'common.noDirt', type: 'warning' } },
  { value: '4', text: 'search.conditionSomeDirt', tagsType: 'warning', onCard: { text: 'common.someDirt', type: 'warning' } },
  { value: '5', text: 'search.conditionDirt', tagsType: 'warning', onCard: { text: 'common.dirt', type: 'warning' } },
  { value: '6', text: 'search.conditionPoor', tagsType: 'danger', onCard: { text: 'common.veryPoor', type: 'warning' } },
] as const

/**
 * Rakuma's detail table spreads these rows, so a change here changes that scale too.
 */
export const PAYPAY_CONDITION_OPTIONS = [
  { value: '1', text: 'search.conditionNewUnused', tagsType: 'success' },
  { value: '2', text: 'search.conditionNearUnused', tagsType: 'success' },
  { value: '3', text: 'search.conditionNoScratchOrDirt', tagsType: 'primary' },
  { value: '4', text: 'search.conditionSomeDirt', tagsType: 'warning' },
  { value: '5', text: 'search.conditionDirt', tagsType: 'warning' },
] as const

/**
 * Products carry the codes 1 to 6, while the search filter asks by 'new' and 'used'; the two
 * tables can't replace each other.
 */
const RAKUMA_DETAIL_CONDITION_OPTIONS = [
  ...PAYPAY_CONDITION_OPTIONS,
  { value: '6', text: 'search.conditionPoor', tagsType: 'danger' },
] as const

/** Only the search filter asks by these. */
export const RAKUMA_CONDITION_OPTIONS = [
  { value: 'new', text: 'search.rakumaConditionNewUnused' },
  { value: 'used', text: 'search.rakumaConditionNearUnused' },
] as const

/** Only the search filter asks by these. */
export const RAKUTEN_CONDITION_OPTIONS = [
  { value: true, text: 'search.conditionNew' },
  { value: false, text: 'search.conditionUsed' },
] as const

/**
 * Counts from 0, so a code must never be tested for being truthy: that would lose the best grade.
 * `getConditionTagById` rules out only null and undefined.
 */
export const SELFSTORE_CONDITION_OPTIONS = [
  { value: '0', text: 'search.conditionNewUnused', tagsType: 'success' },
  { value: '1', text: 'search.conditionNearUnused', tagsType: 'success' },
  { value: '2', text: 'search.conditionNoScratch', tagsType: 'primary' },
  { value: '3', text: 'search.conditionSomeScratch', tagsType: 'warning' },
  { value: '4', text: 'search.conditionScratch', tagsType: 'warning' },
  { value: '5', text: 'search.conditionPoor', tagsType: 'danger' },
] as const

/**
 * The codes have gaps: 2 and 5 are missing, and a product with one of them gets no tag. Find a
 * grade by its code, never by its place.
 */
export const YAHOO_CONDITION_OPTIONS = [
  { value: '1', text: 'search.conditionNewUnused' },
  { value: '3', text: 'search.conditionNearUnused' },
  { value: '4', text: 'search.conditionNoScratchOrDirt' },
  { value: '6', text: 'search.conditionDirt' },
  { value: '7', text: 'search.conditionPoor' },
] as const

/**
 * These codes are numbers and stay so in the finished options. A text such as '3' still finds its
 * grade because `getConditionTagById` compares texts; a strict comparison elsewhere would miss it.
 */
export const SURUGA_CONDITION_OPTIONS = [
  { value: 1, text: 'search.conditionNew' },
  { value: 2, text: 'search.conditionUsed' },
  { value: 3, text: 'search.conditionPresale' },
] as const

export const MAGI_CONDITION_OPTIONS = [
  { value: 1, text: 'search.conditionNew' },
  { value: 2, text: 'search.conditionSecondHand' },
] as const

/**
 * Each row brings its own letter and colours. The last two share their colours and differ in
 * `tagsType` and in the letter, which is empty for '7'.
 */
const HARDOFF_CONDITION_OPTIONS = [
  { value: '1', text: 'common.brandNew2', tagsType: 'info', letter: 'N', textColor: '#333', borderColor: 'rgba(51, 51, 51, 0.4)' },
  { value: '2', text: 'common.nearUnused2', tagsType: 'warning', letter: 'S', textColor: '#D2A502', borderColor: 'rgba(210, 165, 2, 0.4)' },
  { value: '3', text: 'common.noDirt2', tagsType: 'primary', letter: 'A', textColor: '#3D74BD', borderColor: 'rgba(61, 116, 189, 0.4)' },
  { value: '4', text: 'common.someDirt2', tagsType: 'primary', letter: 'B', textColor: '#004098', borderColor: 'rgba(0, 64, 152, 0.4)' },
  { value: '5', text: 'common.muchdirt', tagsType: 'info', letter: 'C', textColor: '#666666', borderColor: 'rgba(102, 102, 102, 0.4)' },
  { value: '6', text: 'common.veryPoor2', tagsType: 'warning', letter: 'D', textColor: '#664403', borderColor: 'rgba(102, 68, 3, 0.4)' },
  { value: '7', text: 'common.junk', tagsType: 'danger', letter: '', textColor: '#664403', borderColor: 'rgba(102, 68, 3, 0.4)' },
] as const

const SECONDSTREET_CONDITION_OPTIONS = [
  { value: '1', text: 'templateBased.newProduct', tagsType: 'success' },
  { value: '2', text: 'templateBased.unopened', tagsType: 'success' },
  { value: '3', text: 'templateBased.almostNoTracesOfUse', tagsType: 'primary' },
  { value: '4', text: 'templateBased.slightTracesOfUse', tagsType: 'warning' },
  { value: '5', text: 'templateBased.moderateUsageTraces', tagsType: 'warning' },
  { value: '6', text: 'templateBased.moreUsageTraces', tagsType: 'danger' },
] as const

const LASHINBANG_CONDITION_OPTIONS = [
  { value: '1', text: 'templateBased.unopened_lashinbang', tagsType: 'success' },
  { value: '2', text: 'templateBased.gradeA', tagsType: 'primary' },
  { value: '3', text: 'templateBased.gradeB', tagsType: 'warning' },
] as const

/**
 * The last row is for an unknown condition, not for one worse than '6', so the order of this scale
 * isn't purely from best to worst.
 */
const BUNJANG_CONDITION_OPTIONS = [
  { value: '1', text: 'common.brandNews', tagsType: 'success' },
  { value: '2', text: 'common.almostNew', tagsType: 'success' },
  { value: '3', text: 'common.secondHandUsed', tagsType: 'warning' },
  { value: '4', text: 'common.slightlyUsed', tagsType: 'warning' },
  { value: '5', text: 'common.obviousUse', tagsType: 'danger' },
  { value: '6', text: 'common.veryPoor', tagsType: 'danger' },
  { value: '7', text: 'common.unknownCondition', tagsType: 'info' },
] as const

/** By the site's key, exactly as the site list or a record spells it. The other marketplaces tell no condition. */
const LOCAL_CONDITION_OPTIONS_MAP = {
  'MERCARI': MERCARI_CONDITION_OPTIONS,
  'mercari': MERCARI_CONDITION_OPTIONS,
  'PAYPAY': PAYPAY_CONDITION_OPTIONS,
  'HARDOFF': HARDOFF_CONDITION_OPTIONS,
  '2NDSTREET': SECONDSTREET_CONDITION_OPTIONS,
  'LASHINBANG': LASHINBANG_CONDITION_OPTIONS,
  'lashinbang': LASHINBANG_CONDITION_OPTIONS,
  'YAHOO-AUCTIONS': YAHOO_CONDITION_OPTIONS,
  'SURUGA': SURUGA_CONDITION_OPTIONS,
  'MAGI': MAGI_CONDITION_OPTIONS,
  'SELFSTORE': SELFSTORE_CONDITION_OPTIONS,
  'RAKUMA': RAKUMA_DETAIL_CONDITION_OPTIONS,
  'BUNJANG': BUNJANG_CONDITION_OPTIONS,
} as const satisfies BySite<readonly Grade[], 'RAKUTEN' | 'ANIMATE' | 'ZOZOTOWN' | 'AMAZON'> & Partial<Record<string, readonly Grade[]>>

/**
 * The text keys of all mapped tables. It grows with the map, so a key added to a mapped table must
 * be one that the callers' `textOf` accepts. The `as const` on the tables keeps the keys literal;
 * without it this would widen to string.
 */
export type ConditionText = typeof LOCAL_CONDITION_OPTIONS_MAP[keyof typeof LOCAL_CONDITION_OPTIONS_MAP][number]['text']

/** The colours of a scale that the service describes, best first. */
const DEFAULT_CONDITION_TAG_TYPES: readonly TagType[] = ['success', 'success', 'primary', 'warning', 'warning', 'danger']

/** A table as it is shown now; `textOf` looks a text of the message catalogue up. */
export const labelled = <Key extends string>(table: readonly Grade<Key>[], textOf: (key: NoInfer<Key>) => string): ConditionOption[] =>
  table.map(({ text, ...grade }, index) => ({ ...grade, label: textOf(text), index }))

/**
 * The parser with its row type fixed. The fields stay unknown because the service decides what
 * they hold, so they are turned into texts before use.
 */
const entriesIn = safeParseModule<Record<string, unknown>>

/**
 * Reads twice: first the list of modules, then the `options` of the one whose value is
 * 'condition'. If there is no such module, undefined goes into the second reading, which yields an
 * empty list.
 */
function describedOptions(filterModules: unknown): ConditionOption[] {
  const options = entriesIn(filterModules).find(({ value }) => value === 'condition')?.options
  // `name` goes before `label`, and an empty name also gives way to it. A row with name '全新',
  // label '新' and value 10 becomes label '全新' and value '10'. Colours go by place, so the service
  // must list the best grade first; from the seventh row on they are `info`.
  return entriesIn(options).map(({ name, label, value, letter, textColor, borderColor }, index) => ({
    label: String(name || label || ''),
    value: String(value),
    index,
    tagsType: DEFAULT_CONDITION_TAG_TYPES[index] ?? 'info',
    letter: String(letter ?? ''),
    textColor: String(textColor ?? ''),
    borderColor: String(borderColor ?? ''),
  }))
}

/** The scale of a site: its own table, else what its filter modules (a list, or its JSON) describe. */
export function getConditionOptions(site: string, textOf: (key: ConditionText) => string, filterModules?: unknown): ConditionOption[] {
  // Compares keys exactly, so 'MERCARI' and 'mercari' are found but 'Mercari' is not. Searching
  // the entries also keeps names that every object inherits, such as 'constructor', from passing
  // as sites.
  const table = Object.entries(LOCAL_CONDITION_OPTIONS_MAP).find(([key]) => key === site)?.[1]
  // A table wins even when modules are passed. A site with neither gets an empty list, so its
  // codes find no tag.
  return table ? labelled<ConditionText>(table, textOf) : describedOptions(filterModules)
}

/** Codes come as numbers here and as texts there. */
export const getConditionTagById = <Option extends Pick<ConditionOption, 'value'>>(code: ConditionOption['value'] | null | undefined, options: readonly Option[] | undefined): Option | undefined =>
  code === undefined || code === null ? undefined : options?.find(({ value }) => String(value) === String(code))
