import type { RequestOptions } from '.'
import { configs, getStore, isOwnHost } from '@/config/configs'
import { getStorageSync } from '@/config/storage'
import { getIDFA } from '@/platform/idfa'
import { getOAID } from '@/platform/mobileInfo'
import { getSysInfo } from '@/platform/systemInfo'
import { isConsentMissing } from '@/platform/waits'
import { getGrayHeaders } from './gray'
import { getToken } from './login'
import { getOrRestoreStorageSync } from './restore'

export type Headers = Record<string, string>

/** How the client presents itself when it runs on a PC. */
const desktop: Headers = { 'platform': 'h5', 'Appplatform': 'other', 'Origin-channel': 'h5_other', 'system': 'windows' }

/** What came with a link may hold anything; a header can't. */
const sendable = (headers: Headers) => Object.fromEntries(Object.entries(headers).filter(([, value]) => /^[\x20-\x7E]+$/.test(value)))

/** The store that gave out this build learns by these which of its advertisements led to a user. */
async function advertisingHeaders(): Promise<Headers> {
  const source = getStore()
  if (!source)
    return {}
  const { imei, oaid } = await getOAID()
  return { 'Ad-Source': source, ...((imei || oaid) && { Imei: imei, Oaid: oaid }) }
}

/** What identifies the phone. The terms are read before the user has agreed to them, so that their calls tell none of it. */
const deviceHeaders = async (): Promise<Headers> => isConsentMissing()
  ? {}
  : {
      Clientid: getOrRestoreStorageSync('Zorvik_client_id'),
      ...sendable({ AfUserId: getStorageSync('AfUserId'), Idfa: getIDFA() }),
      ...await advertisingHeaders(),
    }

export async function headersOf(url: string, { noToken, token, forcePc }: RequestOptions, isForm = false): Promise<Headers> {
  return {
    ...(isForm ? configs.HEADERPARAMS : configs.HEADER),
    [configs.LANGKEY]: getOrRestoreStorageSync('Zorvik_language_name'),
    'platform': 'app',
    'system': getSysInfo().platform,
    'Appplatform': getOrRestoreStorageSync('Zorvik_appPlatform'),
    'App-Version': String(getOrRestoreStorageSync('Zorvik_appVersion')),
    'UseDomain': 'Quorvel',
    'Origin-channel': getOrRestoreStorageSync('origin_channel'),
    ...sendable({
      inviteCode: getStorageSync('inviteCode'),
      [configs.TOKENNAME]: noToken || !isOwnHost(url) ? '' : token ?? getToken(),
    }),
    ...await deviceHeaders(),
    ...getGrayHeaders(),
    ...(forcePc && desktop),
  }
}
