/*
 * Checks the texts below an order's status: the countdown to automatic receipt at its rounding
 * edges, and the reason given for a refused application.
 */
import { expect, it } from 'vitest'
import { anOrder } from '@/domain/orders/testing'
import { subtitleParts } from './status'

// 3599.2 is rounded up to 3600 before the unit is chosen and so reads as one hour, while 3599
// stays in minutes.
it.each([
  [90_001, '预计在1天01小时后自动确认收货'],
  [3599.2, '预计在01小时后自动确认收货'],
  [3599, '预计在60分钟后自动确认收货'],
  ['59', '预计在01分钟后自动确认收货'],
  ['soon', '即将自动确认收货'],
  [-5, '即将自动确认收货'],
])('%j seconds before an order counts as received', (autoTakeDeliveryRemainingSeconds, subtitle) => {
  const parts = subtitleParts(anOrder({ status: 1, autoTakeDeliveryRemainingSeconds }), { isFromRefunds: false })
  expect(parts.map(({ text }) => text).join('')).toBe(subtitle)
})

it('gives the reasons of a refused application that there are', () => {
  const answer = { auditStatus: 2, auditMessage: '价格有变动', auditInstructions: null }
  expect(subtitleParts({ ...anOrder(), ...answer }, { auditTab: 2, isFromRefunds: false })).toEqual([{ text: '原因: 价格有变动' }])
})
