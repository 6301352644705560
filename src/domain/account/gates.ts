import dayjs from 'dayjs'

/** What stands between a tap and a login: the consent to the agreements, then the reminder that users must be 18. */
export type Gate = 'consent' | 'age'

/**
 * Leads through the gates that aren't passed yet, in their order. `ask` tells whether the user passed one; at the first
 * that stays shut the rest isn't asked. What was interrupted goes on when this answers true.
 */
export async function passGates(passed: Record<Gate, boolean>, ask: (gate: Gate) => Promise<boolean>): Promise<boolean> {
  for (const gate of ['consent', 'age'] as const) {
    if (!passed[gate] && !await ask(gate))
      return false
  }
  return true
}

export interface AgeConfirmation { status: boolean, expiration: number }

/** It holds for 14 days of the calendar. */
export const confirmAge = (now: number): AgeConfirmation => ({ status: true, expiration: dayjs(now).add(14, 'day').valueOf() })

export const isAgeConfirmed = (kept: AgeConfirmation | '', now: number) => Boolean(kept && kept.status && kept.expiration > now)

/** What the record of a consent tells of the account. */
export const accountKind = (account: string) => /^[^\s@]+@[^\s@][^\s.@]*\.[^\s@]+$/.test(account) ? 'email' : 'phone'
