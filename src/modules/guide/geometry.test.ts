/*
 * Checks holesOf together with placeHighlights, on the search step of a fresh guide.
 */
import { expect, it } from 'vitest'
import { placeHighlights, startGuides } from '@/domain/guide/guide'
import { holesOf } from './geometry'

it('a hole is a little wider than its target, wherever that was measured last', () => {
  const target = { left: 100, top: 50, width: 40, height: 20 }
  const [step] = startGuides().search.steps
  const highlights = placeHighlights(step.highlights, [target, target])
  expect(holesOf({ ...step, highlights })[1]).toMatchObject({ key: 'translate', left: 95, top: 46, width: 50, height: 28 })
  // Highlights that were already placed are placed again here. The new target replaces the old one
  // and the widening isn't added twice: 8 - 5 = 3.
  expect(holesOf({ ...step, highlights: placeHighlights(highlights, [target, { ...target, left: 8 }]) })[1]).toMatchObject({ left: 3, width: 50 })
})
