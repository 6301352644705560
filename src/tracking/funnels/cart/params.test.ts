/*
 * Shows that `joinIds` keeps a 0, drops missing ids and cuts only between whole ids.
 */
import { expect, it } from 'vitest'
import { joinIds } from './params'

it.each([
  [[null, '', 0, 'ab'], '0,ab'],
  [['abc', 'def'], 'abc,def'],
  [['abc', 'def', 'g'], 'abc,def...(total:3)'],
  [['abcdefgh'], '...(total:1)'],
])('%j within seven letters are %s', (ids, text) => {
  expect(joinIds(ids, 7)).toBe(text)
})
