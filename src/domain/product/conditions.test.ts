/*
 * Checks how a site's code finds its grade, and how a scale is built from filter modules where the
 * site has no table. Both go through `getConditionOptions`, so the choice between table and
 * modules is tested too.
 */
import { expect, it } from 'vitest'
import { getConditionOptions, getConditionTagById, labelled, RAKUTEN_CONDITION_OPTIONS } from './conditions'

/** Texts are told by the last part of their keys. */
const $t = (key: string) => key.replace(/.*\./, '')

/**
 * Another module stands first, so the scale must be found by its `value` and not by its place.
 */
const described = (options: unknown) => [{ value: 'price' }, { value: 'condition', options }]

// Site keys match by exact case, so `Mercari` finds no table. Code 0 is a real grade, while null
// is none; Yahoo's scale has no 2.
it.each([
  ['mercari', 3, 'conditionNoDirt'],
  ['MERCARI', '6', 'conditionPoor'],
  ['Mercari', 1, undefined],
  ['RAKUMA', 6, 'conditionPoor'],
  ['PAYPAY', 6, undefined],
  ['SELFSTORE', 0, 'conditionNewUnused'],
  ['SELFSTORE', null, undefined],
  ['YAHOO-AUCTIONS', 2, undefined],
  ['SURUGA', '3', 'conditionPresale'],
  ['RAKUTEN', true, undefined],
])('on %s the code %j is %s', (site, code, label) =>
  expect(getConditionTagById(code, getConditionOptions(site, $t))?.label).toBe(label))

it.each([[true, 'conditionNew'], ['true', 'conditionNew'], [false, 'conditionUsed']])('the filter of Rakuten calls %j %s', (code, label) =>
  expect(getConditionTagById(code, labelled(RAKUTEN_CONDITION_OPTIONS, $t))?.label).toBe(label))

it('a site without a table has the scale that the service describes', () => {
  const modules = described([{ name: '全新', label: '新', value: 10, letter: 'N' }, ...[1, 2, 3, 4, 5, 6, 7].map(value => ({ label: `${value}级`, value }))])
  const options = getConditionOptions('OTHER', $t, JSON.stringify(modules))
  // Eight grades outrun the six default colours, so the last two fall back to `info`.
  expect(options.map(({ tagsType }) => tagsType).join(' ')).toBe('success success primary warning warning danger info info')
  expect(options.slice(0, 2)).toMatchObject([{ label: '全新', value: '10', index: 0, letter: 'N' }, { label: '1级', index: 1, letter: '' }])
  expect(getConditionOptions('OTHER', $t, modules)).toEqual(options)
  // A site with a table of its own ignores the modules.
  expect(getConditionOptions('MAGI', $t, modules)).toEqual(getConditionOptions('MAGI', $t))
})

// Absent, cut off or wrongly shaped modules give an empty list instead of an error.
it.each([[undefined], ['[{"value":'], ['{}'], [[null]], [described(undefined)]])('%j describes no scale', modules =>
  expect(getConditionOptions('OTHER', $t, modules)).toEqual([]))
