/*
 * Checks the marketing pictures in two stages: `visibleItems` filters single pictures by
 * visibility, version, channel and time, and `marketingModule` arranges what is left by template.
 * Both take the version and the time as arguments, so no clock has to be faked.
 */
import type { MarketingConfig, MarketingItem } from './marketing'
import { describe, expect, it } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { marketingModule, visibleItems } from './marketing'

const now = chinaTime('2026-03-01 12:00:00')
/**
 * Visible by default, because an item that doesn't say so is hidden.
 */
const item = (url: string, more: Partial<MarketingItem> = {}): MarketingItem => ({ url, visible: true, ...more })
const [a, b, c] = ['a', 'b', 'c'].map(url => item(url))
const hidden = item('hidden', { visible: false })

describe('the marketing pictures', () => {
  // A date that can't be read never hides a picture, but the other end of the span still counts:
  // `soon` with an end in February is over by March. A channel given as a bare text is treated as
  // a list of one.
  it.each<[Partial<MarketingItem>, boolean]>([
    [{}, true],
    [{ visible: false }, false],
    [{ minVersion: '40032' }, false],
    [{ minVersion: '40031', showTime: ['2026-02-01', '2026-02-28 23:59:59'] }, false],
    [{ showTime: ['2026-03-01 12:00:01', '2026-04-01'] }, false],
    [{ showTime: ['soon', ''] }, true],
    [{ showTime: ['soon', '2026-02-28'] }, false],
    [{ channels: ['h5'] }, false],
    [{ channels: ['h5', 'APP'] }, true],
    [{ channels: 'h5' as unknown as string[] }, false],
  ])('one with %j is shown: %s', (more, isShown) =>
    expect(visibleItems([item('a', more)], 40031, now)).toHaveLength(Number(isShown)))

  // Tiles are filled up or cut to exactly two, so one gives `a, null` and three give `c, b`, while
  // a carousel keeps its full length. Template 0 falls back to 1, the single banner.
  it.each<[string, MarketingConfig, (string | null)[] | undefined, string[] | undefined]>([
    ['a banner', { one: [hidden, a, b] }, ['a'], undefined],
    ['no banner without a picture', { template: 0, one: [{ ...a, url: null }] }, undefined, undefined],
    ['a lone tile beside a free place', { template: '2', two: [a] }, ['a', null], undefined],
    ['nothing for two hidden tiles', { template: 2, two: [hidden, hidden] }, undefined, undefined],
    ['all of a carousel, and two tiles', { template: 3, left: [a, b, c], right: [c, b, a] }, ['c', 'b'], ['a', 'b', 'c']],
    ['a carousel beside free places', { template: 3, left: [a] }, [null, null], ['a']],
    ['a tile beside an empty carousel', { template: 3, right: [a] }, ['a', null], []],
    ['nothing of a kind to come', { template: 4, one: [a] }, undefined, undefined],
    ['nothing of broken lists', { template: 3, left: 'x', right: [null] } as unknown as MarketingConfig, undefined, undefined],
  ])('shows %s', (_, config, tiles, carousel) => {
    const module = marketingModule(config, 40031, now)
    // A module always has tiles, so undefined here means that there is no module at all. An
    // undefined carousel may also just mean a template without one, unlike the empty list of
    // template 3.
    expect(module?.tiles.map(({ url }) => url)).toEqual(tiles)
    expect(module?.carousel?.map(({ url }) => url)).toEqual(carousel)
  })
})
