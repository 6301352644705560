import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { isRecord } from '@/utils/isRecord'

// What the report on a paid subscription must remember beyond the result page.

const REPORTED_ORDER_LIMIT = 20

type Result = 'success' | 'fail'

/** Who buys a subscription leaves this before paying. */
export function cacheSubscribeResultContext(orderNo = '', { 订阅分类 = '', 订阅时长 = 0 } = {}) {
  safeSetStorageSync('subscribeResultTrackContext', { orderNo, 订阅分类, 订阅时长 })
}

/** Nothing when it is that of another order. */
export function getSubscribeResultContext(orderNo: string) {
  const context = getStorageSync('subscribeResultTrackContext')
  return context && isRecord(context) && (!context.orderNo || !orderNo || context.orderNo === orderNo) ? context : undefined
}

const buildReportedKey = (orderNo: string, result: Result) => `${orderNo}_${result}`

function reportedKeys() {
  const keys = getStorageSync('subscribeResultTrackReported')
  return Array.isArray(keys) ? keys : []
}

export const isSubscribeResultReported = (orderNo: string, result: Result) => reportedKeys().includes(buildReportedKey(orderNo, result))

export function markSubscribeResultReported(orderNo: string, result: Result) {
  const key = buildReportedKey(orderNo, result)
  if (orderNo)
    safeSetStorageSync('subscribeResultTrackReported', [...reportedKeys().filter(other => other !== key), key].slice(-REPORTED_ORDER_LIMIT))
}
