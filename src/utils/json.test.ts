/*
 * Feeds lists to `parseSerializedObjectArray` and compares the whole results. '[新品]' passes the
 * pattern for brackets but fails in `JSON.parse`, and '{' fails the pattern; both stay text.
 */
import { expect, it } from 'vitest'
import { parseSerializedObjectArray } from './json'

it.each([
  ['records and fields', ['{"a":"[1,2]"}', { a: ' {"b":1}\n', n: '12' }], undefined, [{ a: [1, 2] }, { a: { b: 1 }, n: '12' }]],
  ['only the fields named', [{ a: '[1]', b: '[2]' }], ['b'], [{ a: '[1]', b: [2] }]],
  ['not what only looks like it', [{ a: '[新品]', b: '{' }, '{x}', null, ['[1]']], undefined, [{ a: '[新品]', b: '{' }, '{x}', null, ['[1]']]],
  ['no list at all', '{"a":1}', undefined, []],
])('parses %s', (_, list, fields, parsed) => expect(parseSerializedObjectArray(list, fields)).toEqual(parsed))
