/*
 * Passes measured places through `placeHighlights` for the search step of a fresh `startGuides()`,
 * whose second highlight, `translate`, brings offsets of its own.
 */
import { expect, it } from 'vitest'
import { placeHighlights, startGuides } from './guide'

it('a highlight is a little wider than what was measured first, and exactly what is forced', () => {
  const place = { left: 100, top: 50, width: 40, height: 20 }
  // One place for each highlight, since they are paired by index.
  const measured = placeHighlights(startGuides().search.steps[0].highlights, [place, place])
  expect(measured[1]).toMatchObject({ key: 'translate', left: 95, top: 46, width: 50, height: 28 })
  expect(placeHighlights(measured, [{ ...place, left: 0 }])).toEqual(measured)
  expect(placeHighlights(measured, [place, place], true)[1]).toMatchObject({ ...place, radius: 16 })
})
