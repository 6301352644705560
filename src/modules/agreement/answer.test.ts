/*
 * Asks through two dialogs in one effect scope and checks that each promise settles, whether by a
 * newer question, an answer, closing or the end of the scope.
 */
import { expect, it } from 'vitest'
import { effectScope } from 'vue'
import { useAnswer } from './answer'

it('no question stays without an answer: a newer one, closing and leaving the page cancel it', async () => {
  const page = effectScope()
  const [one, other] = page.run(() => [useAnswer(), useAnswer()])!
  // The second question cancels the first, and the other dialog's cancels the second, so only the
  // other stays shown.
  const asked = [one.ask(), one.ask(), other.ask()]
  expect([one.isShown.value, other.isShown.value]).toEqual([false, true])
  other.answer(true)

  asked.push(one.ask())
  one.isShown.value = false
  asked.push(other.ask())
  page.stop()
  expect(await Promise.all(asked)).toEqual([false, false, true, false, false])
})
