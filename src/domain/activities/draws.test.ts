/*
 * Checks the draw runs, the carousel and the check-in game by where they end. Times, positions and
 * random numbers are passed in as fixed values, so the expected results can be worked out by hand.
 */
import type { CheckInTask } from './checkIn'
import { describe, expect, it } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { followOffset, nextCell, pathList, wheelAngle } from './board'
import { DRAW_TIME, drawProgress, drawTarget, itemsInSight } from './carousel'
import { calendarDays, chooseOption, isForTodayOnly, isOutOfStep } from './checkIn'
import { christmasSteps, circuit, lotterySteps, luckySteps } from './nineCells'
import { christmasCell, christmasKind } from './prizes'

describe('nine cells', () => {
  // A run has 3 + 28 steps, the distance, and a last step without pause. From 8 to 6 the distance
  // is 2: 34 steps in 600 + 1400 + 1000 ms. From 5 to itself it is a whole round of 8.
  it.each([[undefined, 0, 33, 2500], [undefined, 3, 40, 6000], [5, 5, 40, 6000], [8, 6, 34, 3000]])('the daily run from %s to %i takes %i steps and %i ms', (from, target, count, time) => {
    const steps = lotterySteps(from, target)
    expect([steps.length, steps.at(-1)!.cell, steps.reduce((sum, { pause }) => sum + pause, 0)]).toEqual([count, target, time])
  })

  it('ends the Christmas run on every outer cell, and makes none to another', () => {
    expect(circuit.map(cell => christmasSteps(cell).at(-1)!.cell)).toEqual(circuit)
    // Cell 3 ends the circuit, so this is the longest run, 32 steps.
    expect(christmasSteps(3).slice(-4).map(({ pause }) => pause)).toEqual([200, 300, 300, 500])
    expect([christmasSteps(4), lotterySteps(0, Number.NaN)]).toEqual([[], []])
  })

  it('stops the festival run on a prize that is within reach', () => {
    // With random 0 the run has 18 steps, and the last three light 3, 0 and 1. It is cut short at
    // 0, but 8 isn't among them, so that run ends on 1.
    expect(luckySteps(3, 0, 0).at(-1)!.cell).toBe(0)
    expect(luckySteps(3, 8, 0).at(-1)!.cell).not.toBe(8)
  })

  it('gives who wins nothing at Christmas the points of that value', () => {
    const cells = [{ id: 1, jackpotType: '转运优惠券', prize: '30' }, undefined, { id: 2, jackpotType: '转运积分', prize: '30' }]
    expect(christmasCell(cells, { id: 0, jackpotType: '谢谢惠顾', prize: '30' })).toBe(2)
    // The name fits two patterns; the one for points is tried first.
    expect(christmasKind('满减积分')).toBe('points')
  })
})

it.each([[0, 0, 6], [-12_345, 5, 6], [-700, 0, 1], [-90_000, 7, 8]])('the carousel at %i stops with prize %i of %i under the pointer', (start, index, count) => {
  const end = start + (drawTarget(start, index, count) - start) * drawProgress(DRAW_TIME)
  expect(end).toBeLessThan(start)
  // Matching against an array of one also demands that no second prize is that near.
  expect(itemsInSight(end, count).filter(({ nearness }) => nearness > 0.999)).toMatchObject([{ index }])
})

describe('the check-in game', () => {
  it('has a closed path of neighbouring cells', () => {
    // Cells count from 1 and the list from 0, hence the shift both ways.
    const distances = pathList.map(({ x, y }, index) => Math.hypot(pathList[nextCell(index + 1) - 1].x - x, pathList[nextCell(index + 1) - 1].y - y))
    expect([distances.length, new Set(distances)]).toEqual([30, new Set([100, 112])])
  })

  it('turns the wheel four times or more, to either segment of the point', () => {
    // A point has two segments six apart, point - 1 and point + 5, so 6 with random 0.9 gives 11.
    for (const [angle, point, random, segment] of [[0, 1, 0, 0], [1770, 6, 0.9, 11], [3030, 3, 0.2, 2]]) {
      const next = wheelAngle(angle, point, random)
      expect(next - angle).toBeGreaterThanOrEqual(1440)
      expect((next + 30 * segment) % 360).toBe(0)
    }
  })

  it('follows the piece only on short screens, and no further than the board goes', () => {
    expect([followOffset(1, 1624), followOffset(1, 1334), followOffset(10, 1334), followOffset(5, 1334)]).toEqual([0, 266, 0, 131])
  })

  it.each([['2026-01-02 00:03:00', true], ['2026-01-02 12:00:00', false], [null, false], [undefined, false]])('spins until %s are only for the first of January: %s', (expireTime, expected) => {
    expect(isForTodayOnly({ rewardTypeCode: 'DICE_CHANCE', rewardNum: 1, expireTime }, chinaTime('2026-01-01 12:00:00'))).toBe(expected)
  })

  // The board stands at cell 4 in game 7. A roll from 0 passes, since 0 counts as not told.
  it.each([[{}, false], [{ beforeGridNo: 4 }, false], [{ beforeGridNo: 5 }, true], [{ monopolyActivityId: 8 }, true], [{ dicePoint: 7 }, true]])('a roll with %o is out of step: %s', (change, expected) => {
    expect(isOutOfStep({ beforeGridNo: 0, monopolyActivityId: 7, dicePoint: 2, ...change }, 4, 7)).toBe(expected)
  })

  it('keeps answers in the order of the options, and one for a single choice', () => {
    const task = { questionType: 'MULTIPLE_CHOICE', options: [...'ABC'].map(optionCode => ({ optionCode })) } as CheckInTask
    expect([chooseOption(task, ['C'], 'A'), chooseOption(task, ['A', 'C'], 'C'), chooseOption({ ...task, questionType: '' }, ['C'], 'A')]).toEqual([['A', 'C'], ['A'], ['A']])
  })

  it('lays a month out from Sunday, and greys the days that were missed', () => {
    // April 1 is a Wednesday, so the slice from index 2 begins on March 31. At 01:00 in China it
    // is still April 2 in UTC, which shows that today is China's day.
    const days = calendarDays(new Date('2026-04-01'), ['2026-04-02'], chinaTime('2026-04-03 01:00:00'))
    expect(days.slice(2, 6).map(({ number, isDisabled, isToday }) => [number, isDisabled, isToday])).toEqual([[31, true, false], [1, true, false], [2, false, false], [3, false, true]])
  })
})
