import type { CardForm, SavedCard } from '@/domain/payment/card'
import { secureStorage } from '@/platform/secureStorage'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'

type Entry = SavedCard & { uid: number }

async function readAll(): Promise<Entry[]> {
  const stored = parseJson(await secureStorage.get('cardHistory'))
  return Array.isArray(stored) ? stored.filter(entry => isRecord(entry) && typeof entry.cardNo === 'string') : []
}

/** The cards that this user has entered on this phone, the last used one last. */
export const savedCardsOf = async (user: number): Promise<SavedCard[]> =>
  (await readAll()).filter(({ uid }) => uid === user).map(({ uid, ...card }) => card)

export async function rememberCard(uid: number, { securityCode, ...card }: CardForm) {
  const others = (await readAll()).filter(entry => entry.uid !== uid || entry.cardNo !== card.cardNo)
  await secureStorage.set('cardHistory', JSON.stringify([...others, { ...card, uid }]))
}
