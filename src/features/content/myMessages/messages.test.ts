/*
 * Checks which parts of a seller message are shown for its type, status and stage.
 */
import type { Stage } from './messages'
import type { SellerMessage } from '@/api/sellerMessages'
import { expect, it } from 'vitest'
import { partsOf } from './messages'

it.each<[Partial<SellerMessage>, Stage, string[]]>([
  [{ type: 1, status: 0, isUsed: 1 }, 2, ['isPrepaid', 'cancel', 'buyNow']],
  [{ type: 2, status: 0, isUsed: 0 }, 2, ['isPrepaid']],
  [{ type: 1, status: 5, messageStatus: '差额已退' }, 4, ['isPrepaid', 'refund', 'actualPayment']],
  [{ type: 0, status: 2, messageStatus: '差额已退', reviewContent: '违规' }, 3, ['refusal']],
])('%j in stage %i has %j', (message, stage, parts) => {
  // The names must also come in the order in which `partsOf` lists its keys.
  expect(Object.entries(partsOf(message as SellerMessage, stage)).filter(([, has]) => has).map(([part]) => part)).toEqual(parts)
})
