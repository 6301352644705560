/*
 * Sends one event through statistics.logEvent with the native plugin and the registration report
 * replaced by recorders, and compares what arrives, in order, for each target and setting.
 */
import { expect, it, vi } from 'vitest'
import { statistics } from './marketing'

/**
 * Vitest lifts vi.mock above the imports, so what the factories use must be hoisted along with
 * them.
 */
const { told, settings } = vi.hoisted(() => ({ told: [] as unknown[], settings: { isProd: true } }))
vi.mock('@/config/configs', () => settings)
vi.mock('@/platform/plugin', () => ({ nativePlugin: () => ({ logEvent: (event: unknown) => told.push(event) }) }))
vi.mock('../pointReport', () => ({}))
vi.mock('./conversions', () => ({ reportRegister: () => told.push('registration') }))

const as = (prefix: string) => ({ event: `${prefix}_register`, eventValues: { [`${prefix}_way`]: 'phone', other: 1 } })

it.each([
  ['all', true, [as('af'), as('meta'), 'registration']],
  ['facebook', true, [as('meta')]],
  ['all', false, ['registration']],
] as const)('an event for %s, in production: %s', (targets, isProd, expected) => {
  told.length = 0
  settings.isProd = isProd
  statistics.logEvent('logKey_register', { logValue_way: 'phone', other: 1 }, targets)
  expect(told).toEqual(expected)
})
