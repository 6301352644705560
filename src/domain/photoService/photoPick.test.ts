/*
 * Checks which photo plans are offered, which one is chosen at first, and what is sent for it. The
 * last table runs a saved choice through all of `firstPick`, `pickProblem` and `submittedChoice`.
 */
import type { PlanLimits } from './photoPick'
import type { ServiceArea } from './photoPlan'
import { expect, it } from 'vitest'
import { firstPick, offeredPlans, pickProblem, submittedChoice } from './photoPick'
import { getServiceList, getServiceListByArea } from './photoPlan'

const plansOf = (site: string) => getServiceList(key => key, site)

// Level 9 matches no plan, so the least price stays 0 and only "none" drops out. Status '6' as
// text must work like the number.
it.each<[ServiceArea, PlanLimits, number[]]>([
  ['jpPhotoService', {}, [-1, 0, 3, 1, 4]],
  ['jpPhotoService', { isShowPage: true, recommendType: '3' }, [3, 1, 4]],
  ['jpPhotoService', { isShowPage: true, recommendType: 9 }, [0, 3, 1, 4]],
  ['jpPhotoService', { itemStatus: '6' }, [-1, 3, 1, 4]],
  ['krPhotoService', { itemStatus: 6 }, [-1, 3]],
])('%s with %j offers the levels %j', (area, limits, levels) => {
  expect(offeredPlans(getServiceListByArea(key => key, area), area, limits).map(({ value }) => value)).toEqual(levels)
})

// A saved null level matches no plan, so the member's level decides: 2 gets the standard plan, 4
// gets nothing.
it.each([
  [{ photoSamplesServiceType: '1', isUnpack: true, remarks: '背面' }, 2, { plan: { value: 1 }, isUnpack: true, mark: '背面' }],
  [{ photoSamplesServiceType: null }, 2, { plan: { value: 3 }, isUnpack: null }],
  [{ photoSamplesServiceType: null }, 4, null],
  [undefined, undefined, null],
])('%j opens for a member of level %s with %j', (saved, level, pick) => {
  // Wrapped in an object because `toMatchObject` can't take a bare null.
  expect({ pick: firstPick(plansOf('MERCARI'), saved, level) }).toMatchObject({ pick })
})

// Level 3 on BUNJANG needs no answer, yet false is sent instead of null.
it.each([
  ['MERCARI', -1, undefined, { isUnpack: null, mark: '' }],
  ['MERCARI', 0, undefined, { isUnpack: null }],
  ['BUNJANG', 3, undefined, { isUnpack: false }],
  ['MERCARI', 1, 'serviceDescription.unpackOriginalPackagePrompt', { mark: '背面' }],
])('on %s the level %i without an unpack answer', (site, level, problem, sent) => {
  const pick = firstPick(plansOf(site), { photoSamplesServiceType: level, mark: '背面' })!
  expect(pickProblem(pick)).toBe(problem)
  expect(submittedChoice(pick, site)).toMatchObject({ photoSamplesServiceType: level, ...sent })
})
