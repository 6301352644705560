import type { CardForm, SavedCard } from '@/domain/payment/card'
import { emptyCardForm } from '@/domain/payment/card'
import { secureStorage } from '@/platform/secureStorage'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'

type Entry = SavedCard & { uid: number }

/** The last used one comes last, and no user has a card twice. */
const add = (cards: Entry[], card: Entry) => [...cards.filter(({ uid, cardNo }) => uid !== card.uid || cardNo !== card.cardNo), card]

/** Earlier versions kept years as numbers, and didn't note whose a card is: it becomes that of `user`. */
function readEntry(record: Record<string, unknown>, user: number): Entry {
  const { securityCode, ...card } = emptyCardForm()
  for (const field of Object.keys(card) as (keyof SavedCard)[])
    card[field] = String(record[field] ?? '')
  return { ...card, uid: Number(record.uid) || user }
}

async function readAll(user: number) {
  const stored = parseJson(await secureStorage.get('cardHistory'))
  const records = Array.isArray(stored) ? stored.filter(isRecord).filter(({ cardNo }) => cardNo) : []
  return {
    cards: records.map(record => readEntry(record, user)).reduce(add, []),
    wereAllOwned: records.every(({ uid }) => uid),
  }
}

const writeAll = (cards: Entry[]) => secureStorage.set('cardHistory', JSON.stringify(cards))

/** The cards that this user has entered on this phone, the last used one last. Those that were nobody's are his from then on. */
export async function savedCardsOf(user: number): Promise<SavedCard[]> {
  const { cards, wereAllOwned } = await readAll(user)
  if (!wereAllOwned)
    writeAll(cards)
  return cards.filter(({ uid }) => uid === user).map(({ uid, ...card }) => card)
}

export async function rememberCard(uid: number, { securityCode, ...card }: CardForm) {
  const { cards } = await readAll(uid)
  await writeAll(add(cards, { ...card, uid }))
}
