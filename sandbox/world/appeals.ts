import type { Offer } from './offer'
import type { User } from './users'
import { minute } from './time'

export const appealStatus = { withPerson: 0, lifted: 1, upheld: 2, withAi: 3, aiFound: 4, aiUncertain: 5 }

interface Appeal {
  status: number
  /** Nobody when a guest filed it. */
  by?: User
  /** When it got its status. */
  since: number
}

/** Appeals against the blocking of offers. The AI upholds each block after a minute; what a person decides, a test sets. */
export function createAppeals() {
  const appeals = new Map<Offer, Appeal>()
  return {
    set: (offer: Offer, appeal: Appeal) => void appeals.set(offer, appeal),
    of(offer: Offer, now = Date.now()): Appeal | undefined {
      const appeal = appeals.get(offer)
      if (appeal?.status === appealStatus.withAi && now - appeal.since >= minute)
        Object.assign(appeal, { status: appealStatus.aiFound, since: now })
      return appeal
    },
  }
}
