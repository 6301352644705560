import { expect, it, vi } from 'vitest'
import { emptyCardForm } from '@/domain/payment/card'
import { rememberCard, savedCardsOf } from './cardHistory'

const stored = vi.hoisted(() => ({ text: '[broken' }))

vi.mock('@/platform/secureStorage', () => ({
  secureStorage: { get: async () => stored.text, set: async (_: string, text: string) => stored.text = text },
}))

it('keeps each user\'s cards apart, in the order of their use and without the security code', async () => {
  for (const [uid, cardNo] of [[1, 'A'], [1, 'B'], [2, 'A'], [1, 'A']] as const)
    await rememberCard(uid, { ...emptyCardForm(), cardNo, securityCode: '737' })
  const numbersOf = async (uid: number) => (await savedCardsOf(uid)).map(({ cardNo }) => cardNo)
  expect([await numbersOf(1), await numbersOf(2), await numbersOf(3)]).toEqual([['B', 'A'], ['A'], []])
  expect(stored.text).not.toContain('737')
})
