/*
 * Runs counts as numbers, texts and nothing through `badgeText`, with its default limit of 99.
 */
import { expect, it } from 'vitest'
import { badgeText } from './badgeText'

it.each([
  [undefined, ''],
  ['', ''],
  ['0', ''],
  [-3, ''],
  [7.8, '7'],
  [99, '99'],
  [100, '99+'],
  ['99+', '99+'],
  [' 12 ', '12'],
  ['new', 'new'],
])('of %j a badge shows %j', (count, text) => expect(badgeText(count)).toBe(text))
