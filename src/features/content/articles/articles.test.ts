/*
 * Checks the shortened counts and titles and the links laid over article pictures, by service,
 * article and picture number.
 */
import { expect, it } from 'vitest'
import { getCoverNatoUrlData } from './overlays'
import { formatNumber, shortTitle } from './wording'

it('counts and titles are shortened', () => {
  expect([9999, '10000', 123_456, '', undefined].map(formatNumber)).toEqual(['9999', '1w', '12w', '0', '0'])
  expect(['一二三四五六七八', '一二三四五六七八九'].map(shortTitle)).toEqual(['一二三四五六七八', '一二三四五六七八...'])
})

// The same article has another id at each service, so 16 finds nothing at the test service, where
// 48 stands for it. A missing service matches no picture at all.
it.each([
  ['production', 18, 2, 6],
  ['production', '18', 1, 1],
  ['test', 16, 1, 0],
  ['test', 48, 1, 2],
  [undefined, 16, 1, 0],
] as const)('at the %s service, article %s has on picture %i %i links', (service, id, picture, count) => {
  expect(getCoverNatoUrlData(id, picture, { service, transferDomain: '' })).toHaveLength(count)
})

it('only links to the forwarding service move to the host of the line', () => {
  const [market, site] = getCoverNatoUrlData(16, 1, { service: 'production', transferDomain: 'https://line.example' })
  expect([market.url, site.url, site.name]).toEqual(['https://mercari.example', 'https://line.example', 'https://line.example'])
})
