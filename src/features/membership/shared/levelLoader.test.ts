/*
 * Checks the level loader against a fake request that records the grades asked for and refuses
 * grade 7.
 */
import type { LevelInfo } from '@/domain/membership/membership'
import { expect, it } from 'vitest'
import { defaultLevels } from '@/domain/membership/levels'
import { createLevelLoader } from './levelLoader'

it('asks for one level at a time, skips those that were swiped past, and keeps its level after a failure', async () => {
  const asked: number[] = []
  const { level, load } = createLevelLoader(async ({ grade }) => {
    asked.push(grade)
    if (grade === 7)
      throw new Error('refused')
    return { vipTime: `day ${grade}` } as LevelInfo
  })
  const loads = defaultLevels.slice(0, 4).map(load)
  // The first load asks at once, before its first await. Grades 2, 3 and 4 then overwrite one
  // another as the wanted level, so 4 follows 1.
  expect(asked).toEqual([1])
  await loads[0]
  expect(asked).toEqual([1, 4])

  await expect(load(defaultLevels[6])).rejects.toThrow('refused')
  expect(level.value).toMatchObject({ grade: 4, vipTime: 'day 4' })
  await load(defaultLevels[1])
  expect(level.value).toMatchObject({ grade: 2, vipTime: 'day 2' })
})
