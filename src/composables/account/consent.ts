import type { Consent } from '@/api/agreements'
import { regulatoryLogAdd } from '@/api/agreements'

/** Has the service record what the user has agreed to. A record that fails holds nobody up. */
export function recordConsent(sceneCode: string, title: string, more: Partial<Consent> = {}) {
  regulatoryLogAdd({ sceneCode, title, actionType: 'confirm', agreementVersion: '0.0.1', ...more }).catch(() => {})
}
