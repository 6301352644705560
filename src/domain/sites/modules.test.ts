/*
 * Checks both readers of a site's settings on the same inputs, from missing to broken to well
 * formed.
 */
import { expect, it } from 'vitest'
import { safeParseModule, safeParseObject } from './modules'

const [one, two] = [{ name: '一' }, { name: '二' }]

// Each row gives the list, then the record: a lone record is no list, but a list yields its first
// record.
it.each([
  ['nothing', undefined, [], {}],
  ['an empty text', '', [], {}],
  ['broken JSON', '[{"name":', [], {}],
  ['the JSON of a number', '5', [], {}],
  ['an empty list', '[]', [], {}],
  ['a record', one, [], one],
  ['the JSON of a record', JSON.stringify(one), [], one],
  ['a list', [one, two], [one, two], one],
  ['the JSON of a list with gaps', JSON.stringify([one, null, 'x', two]), [one, two], one],
])('a module that is %s', (_, module, list, record) => {
  expect([safeParseModule(module), safeParseObject(module)]).toEqual([list, record])
})
