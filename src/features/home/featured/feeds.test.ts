/*
 * Checks which feeds are offered for a given selection, and how visit counts are shortened.
 */
import { describe, expect, it } from 'vitest'
import { feedTabs, getVisitCount } from './feeds'

const tab = (key: string, visible: boolean) => ({ key, name: key, visible })

describe('the featured feeds', () => {
  // A selection with nothing visible counts as none, so the built-in pair appears, product first.
  it.each([
    [[tab('article', true), tab('video', false), tab('product', true)], ['article', 'product']],
    [[tab('article', true)], ['article']],
    [[tab('article', false)], ['product', 'article']],
    [null, ['product', 'article']],
  ])('of %j are %j', (selection, keys) => expect(feedTabs(selection).map(({ key }) => key)).toEqual(keys))

  // Shortening rounds down: 29999 is still "2W+".
  it.each([
    [9999, '9999'],
    [10_000, '1W+'],
    ['29999', '2W+'],
    [undefined, '0'],
  ])('tell %s visits as %s', (visit, text) => expect(getVisitCount(visit)).toBe(text))
})
