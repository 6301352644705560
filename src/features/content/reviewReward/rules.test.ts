/*
 * Checks that three approvals outrank a pending record, and that pending ones block only on
 * offered platforms.
 */
import { expect, it } from 'vitest'
import { obstacleOf } from './rules'

it.each([
  [[1, 2], undefined],
  [[1, 0], '平台完成审核后，可再次提交'],
  [[0, 1, 1, 1], '参与次数已达上限'],
  // The third platform is no longer offered.
  [[1, 1, 0], undefined],
])('records in the states %j stand in the way with %s', (states, obstacle) => {
  // Ids start at 1, since recordFor passes over an id of 0.
  const records = states.map((reviewStatus, index) => ({ id: index + 1, appPlatform: 'abcd'[index], reviewStatus, submitTime: '' }))
  expect(obstacleOf(['a', 'b'], records)).toBe(obstacle)
})
