import type { AdAttribution, DeviceIdentity } from '@/api/advertising'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'

export const week = 604_800_000

/** The click that brought this installation. Times are in milliseconds, and 0 when there is none. */
export interface AttributionResult {
  channel: string
  clickId: string
  advertiserId: string
  clickTime: number
  expiresAt: number
  reportParams: Record<string, string>
}

const version = 3

const freshState = () => ({
  version,
  /** The last three are final. */
  status: 'idle' as 'idle' | 'pending' | 'matched' | 'organic' | 'abandoned',
  firstAttemptAt: 0,
  /** How often the service was asked, and how often the phone had no identity to ask with. */
  attempts: 0,
  deviceRetries: 0,
  lastQueryAt: 0,
  nextRetryAt: 0,
  device: null as DeviceIdentity | null,
  result: null as AttributionResult | null,
  matchedAt: 0,
  finalReason: '',
  hasQueryError: false,
  hasReportedActivation: false,
  activateTimestamp: 0,
  hasReportedRegister: false,
  /** An account was made before the match was known. */
  pendingRegister: false,
  hasReportedPay: false,
  reportedOrders: [] as string[],
  pendingClickId: '',
})

export type AdAttributionState = ReturnType<typeof freshState>

/** Of an older format only a match is kept. What was reported has flags of its own, which outlive the record. */
function loadState(): AdAttributionState {
  const stored = parseJson(getStorageSync('ad_attribution_state'))
  const isKept = isRecord(stored) && (Number(stored.version) >= version || stored.status === 'matched')
  const state = { ...freshState(), ...isKept && stored, version }
  state.hasReportedRegister ||= Boolean(getStorageSync('xhs_reported_register'))
  state.hasReportedPay ||= Boolean(getStorageSync('xhs_reported_pay'))
  return state
}

/** The state, which is stored with every change. */
export function keptState() {
  let state: AdAttributionState | undefined
  const read = (): Readonly<AdAttributionState> => state ??= loadState()
  return {
    read,
    change(changes: Partial<AdAttributionState>) {
      state = { ...read(), ...changes }
      safeSetStorageSync('ad_attribution_state', state)
    },
    forget() {
      state = undefined
      for (const key of ['ad_attribution_state', 'xhs_reported_register', 'xhs_reported_pay'] as const)
        removeStorageSync(key)
    },
  }
}

export type KeptState = ReturnType<typeof keptState>

export const isFinal = ({ status }: AdAttributionState) => status !== 'idle' && status !== 'pending'

const isXiaohongshu = (channel = '') => /^(?:xhs|xiaohongshu)(?:$|[_-])/i.test(channel.trim())

export function isAttributionExpired({ result, matchedAt, activateTimestamp, firstAttemptAt }: AdAttributionState, now: number): boolean {
  if (!result)
    return false
  const start = matchedAt || activateTimestamp || firstAttemptAt || result.clickTime
  return (result.expiresAt > 0 && now > result.expiresAt) || (isXiaohongshu(result.channel) && start > 0 && now - start > week)
}

/** Why no conversion may be sent; empty when one may. */
export function refusalOf(state: AdAttributionState, now: number): string {
  const { status, result } = state
  if (status !== 'matched')
    return `当前未处于归因命中状态 (当前状态: "${status}")`
  if (!result?.clickId)
    return '无有效广告点击标识 clickId'
  if (!isXiaohongshu(result.channel))
    return `非小红书渠道来源 (当前渠道: "${result.channel}")`
  return isAttributionExpired(state, now) ? '小红书渠道归因已过期（超过7天有效期）' : ''
}

/** A click on Xiaohongshu counts for a week at most. */
export function resultOf(told: AdAttribution, now: number): AttributionResult {
  const params = { ...told.reportParams }
  const advertiserId = String(told.advertiserId || told.advertiser_id || params.advertiser_id || params.advertiserId || '').trim()
  const channel = String(told.channel ?? '')
  const end = Number(told.expiresAt) || 0
  return {
    channel,
    clickId: told.clickId ?? '',
    advertiserId,
    clickTime: Number(told.clickTime) || 0,
    expiresAt: isXiaohongshu(channel) && (end <= 0 || end > now + week) ? now + week : end,
    reportParams: advertiserId ? { ...params, advertiser_id: advertiserId, advertiserId } : params,
  }
}
