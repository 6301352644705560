import type { NetworkRecord } from './requests'

// What `mask` can't tell by its name, and so is left out wherever storage and calls are shown or sent.

/** Logins, passwords and cards, and the waiting statistics, which hold the launch options. */
export const keptBack = /^(?:LOGIN_STATUS_TOKEN|temp_login_token|temp_ios_p|cardHistory|cardPayData|google_oauth_state)$|^(?:bioPayCredential|global_stat_collect_data)/

export function withoutLogin({ header: { 'Authori-zation': _, ...header } = {}, ...call }: NetworkRecord) {
  return { ...call, header }
}
