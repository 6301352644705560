import type { Service } from '../sandbox/service'
import type { StoredValues } from '@/config/storageKeys'
import { demoAccount } from '../sandbox/world/users'

/** What the client keeps once the demo user has logged in, for a browser to begin with. */
export function storedLogin({ world }: Service) {
  const { info, token } = world.users.byToken(demoAccount.token)!
  return {
    LOGIN_STATUS_TOKEN: token,
    UID: String(info.uid),
    USER_INFO: JSON.stringify(info),
    appPrivacyDialogShow: 'yes',
  } satisfies Partial<Record<keyof StoredValues, string>>
}
