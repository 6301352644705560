/*
 * Checks how ticket records are read: pictures in their several shapes, statuses as numbers or
 * texts, and links taken apart and joined again.
 */
import { expect, it } from 'vitest'
import { getStatus, imageList, joinLink, splitLink } from './ticket'

it.each([
  [['a', '', 'b'], ['a', 'b']],
  ['["a","",null,"b"]', ['a', 'b']],
  ['a, b,', ['a', 'b']],
  ['{"a":1}', []],
  ['', []],
  [undefined, []],
])('the pictures %j are %j', (images, list) => {
  expect(imageList({ images })).toEqual(list)
})

it.each([
  [2, 'service.processingInProgress'],
  ['3', 'service.completed'],
  [undefined, 'service.pendingProcessing'],
  [null, 'service.pendingProcessing'],
  [7, 'service.unknownStatus'],
])('status %j is %s', (status, name) => {
  expect(getStatus(status).name).toBe(name)
})

// The second link has `&url=` twice: the split is at the first, and the other stays inside
// `urllast`.
it.each([
  'https://t.example/?id=1&url=https%3A%2F%2Fa.example%2F',
  'https://t.example/?id=1&url=https://a.example/?b=1&url=c',
  'https://t.example/?id=1',
])('the link %s survives its halves', (link) => {
  expect(joinLink(splitLink(link))).toBe(link)
})
