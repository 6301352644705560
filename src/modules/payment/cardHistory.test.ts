/*
 * Runs the card history against a secure storage that is one string in memory. Each test puts its
 * own text there, so nothing carries over, and reads the cards back through the module's own
 * functions.
 */
import { expect, it, vi } from 'vitest'
import { emptyCardForm } from '@/domain/payment/card'
import { rememberCard, savedCardsOf } from './cardHistory'

const stored = vi.hoisted(() => ({ text: '' }))

vi.mock('@/platform/secureStorage', () => ({
  secureStorage: { get: async () => stored.text, set: async (_: string, text: string) => stored.text = text },
}))

const enter = (uid: number, cardNo: string) => rememberCard(uid, { ...emptyCardForm(), cardNo, securityCode: '737' })
const numbersOf = async (uid: number) => (await savedCardsOf(uid)).map(({ cardNo }) => cardNo)

it('keeps each user\'s cards apart, in the order of their use and without the security code', async () => {
  stored.text = '[broken'
  for (const [uid, cardNo] of [[1, 'A'], [1, 'B'], [2, 'A'], [1, 'A']] as const)
    await enter(uid, cardNo)
  expect([await numbersOf(1), await numbersOf(2), await numbersOf(3)]).toEqual([['B', 'A'], ['A'], []])
  expect(stored.text).not.toContain('737')
})

it('cards of earlier versions, which are nobody\'s, become those of the first user who asks', async () => {
  // The ownerless A becomes user 1's and then gives way to the later A that is his already, so B
  // comes first. The null and the record without a card number are dropped.
  stored.text = JSON.stringify([{ cardNo: 'A', month: '05', year: 2031 }, null, { month: '06' }, { cardNo: 'B' }, { cardNo: 'C', uid: 2 }, { cardNo: 'A', uid: 1 }])
  expect(await numbersOf(1)).toEqual(['B', 'A'])
  expect(await numbersOf(2)).toEqual(['C'])

  stored.text = JSON.stringify([{ cardNo: 'A', month: '05', year: 2031 }])
  await enter(1, 'B')
  // `toEqual` takes an undefined key for an absent one, so this also demands that no security code
  // comes back.
  expect((await savedCardsOf(1))[0]).toEqual({ ...emptyCardForm(), securityCode: undefined, cardNo: 'A', month: '05', year: '2031' })
  expect(await numbersOf(2)).toEqual([])
})
