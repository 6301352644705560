/*
 * Builds the message that tells the advertising platform of one conversion. It joins the click and
 * advertiser of the match with hashes that identify the device, taken from the service or made
 * from the device's own id.
 */
import type { AdAttributionState } from './state'
import type { DeviceIdentity } from '@/api/advertising'
import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex } from '@noble/hashes/utils.js'
import { utf8Bytes } from '@/utils/base64'

const hashFields = ['idfa_md5', 'oaid_md5', 'android_md5', 'imei_md5', 'caid0_md5', 'caid1_md5']

const hashOf = (text: string) => bytesToHex(md5(utf8Bytes(text)))

function ownHash({ deviceType, deviceId }: DeviceIdentity, told: Record<string, string>): Record<string, string> {
  // This id is a hash already, so it isn't hashed again.
  if (deviceType === 'caid_md5')
    return told.caid0_md5 ? {} : { caid1_md5: deviceId }
  return { [`${deviceType}_md5`]: hashOf(deviceType === 'imei' ? deviceId.toUpperCase() : deviceId) }
}

/** What the platform is told of a conversion of a matched installation. The service's hashes go before our own. */
export function conversionBody({ result, device }: AdAttributionState, eventType: number, properties: object, now: number) {
  // Callers have to make sure that there is a result; without one this throws.
  const { advertiserId, clickId, reportParams: told = {} } = result!
  const own = device ? ownHash(device, told) : {}
  // Just the listed fields are taken from the service's parameters. Hashes go out in capitals, and
  // empty ones are left out.
  const hashes = hashFields.map(field => [field, String(told[field] || own[field] || '').toUpperCase()]).filter(([, hash]) => hash)
  return {
    platform: 'Brisoma',
    timestamp: now,
    scene: '701',
    advertiser_id: String(advertiserId || told.advertiser_id || told.advertiserId || told.advertiserID || told.account_id || told.accountId || ''),
    os: device?.platform === 'ios' ? 1 : 0,
    click_id: clickId,
    event_type: eventType,
    context: { properties: { conv_cnt: 1, ...properties } },
    ...Object.fromEntries(hashes) as Record<`${string}_md5`, string>,
  }
}

export type ConversionBody = ReturnType<typeof conversionBody>
