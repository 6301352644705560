/*
 * Scrolls through three candidates with a limit of 10 and records which product and page each call
 * asked for, handing the returned cursor back until none comes.
 */
import type { Place } from './recommendations'
import { expect, it } from 'vitest'
import { candidatesOf, fetchBySequence } from './recommendations'

it('walks through the recommendations of each bought product in turn', async () => {
  const goods = (count: number) => Array.from({ length: count }, (_, id) => ({ id }))
  const answers: Record<string, object> = { none: {}, counted: { list: goods(1), totalPage: 2 }, short: { list: goods(7) } }
  // The padded double and the blank id drop out, leaving three candidates, and 'x' is ignored
  // because the list isn't empty.
  const candidates = candidatesOf({ orderId: 'o', externalProductId: 'x', externalProductIds: ['none', 'counted', ' counted ', '', 'short'] }, false)
  const scrolls: string[][] = []
  let place: Place | undefined
  do {
    const asked: string[] = []
    scrolls.push(asked)
    const page = await fetchBySequence(async ({ externalProductId, page }) => {
      asked.push(`${externalProductId} ${page}`)
      return answers[externalProductId]
    }, candidates, 10, place)
    place = page.cursor
  } while (place)
  expect(scrolls).toEqual([['none 1', 'counted 1'], ['counted 2'], ['short 1']])
})
