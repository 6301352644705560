/*
 * Sends activation, registration, payment and custom events for a matched installation. Each
 * report first checks the kept record, then marks it if the event may go just once, and hands a
 * finished body to `sendWithRetries`. A registration made before the search has ended is noted
 * instead, and sent when a match comes.
 */
import type { ConversionBody } from './body'
import type { KeptState } from './state'
import { safeSetStorageSync } from '@/config/storage'
import { conversionBody } from './body'
import { logAs } from './log'
import { isFinal, refusalOf } from './state'

const EVENT_TYPE = { activation: 411, registration: 412, payment: 413 }
const mostRetries = 3
const retryDelay = 60_000

const log = logAs('小红书广告上报')

function refuse(reason: string) {
  log(reason)
  return false
}

/**
 * Tells the platform what became of its click. Each resolves with whether the first try went well. What is sent only
 * once is marked before it goes, so that no second report overtakes the retries of the first.
 */
export function createReports({ read, change }: KeptState, post: (body: ConversionBody) => Promise<void>) {
  async function sendWithRetries(body: ConversionBody, retries = 0): Promise<boolean> {
    try {
      await post(body)
      log('转化上报流程结束：成功')
      return true
    }
    catch (error) {
      log('转化上报失败', { eventType: body.event_type, retries, error: (error as Error).message })
      // `retries` runs from 0 to 3, which makes four tries in all.
      if (retries === mostRetries)
        return refuse('已达到最大重试次数，转化上报流程结束：失败')
      // The caller already has its false by then. The timer isn't kept, so a restart ends the
      // retries.
      setTimeout(sendWithRetries, retryDelay, body, retries + 1)
      return false
    }
  }

  // The body is built once, so retries carry the timestamp of the first try.
  const send = (eventType: number, properties: object = {}) => sendWithRetries(conversionBody(read(), eventType, properties, Date.now()))

  function isAllowed(label: string) {
    const refusal = refusalOf(read(), Date.now())
    return !refusal || refuse(`${label}上报被拦截：${refusal}`)
  }

  // The activation stores this time, and a later payment tells the same one.
  const activatedAt = () => read().activateTimestamp || read().matchedAt || Date.now()

  return {
    async reportActivation() {
      if (read().hasReportedActivation || !isAllowed('激活'))
        return false
      change({ hasReportedActivation: true, activateTimestamp: activatedAt() })
      return send(EVENT_TYPE.activation)
    },

    async reportRegister() {
      if (read().hasReportedRegister)
        return refuse('注册上报拦截：已上报过注册事件，同一个应用/小程序仅上报一次')
      // On a fresh phone the query may wait for the device's id longer than a registration takes.
      if (!isFinal(read())) {
        change({ pendingRegister: true })
        log('归因查询尚在进行中，已登记 pendingRegister，待匹配完成后自动补发注册上报')
        // True means noted, not sent.
        return true
      }
      if (!isAllowed('注册'))
        return false
      change({ hasReportedRegister: true, pendingRegister: false })
      safeSetStorageSync('xhs_reported_register', true)
      return send(EVENT_TYPE.registration)
    },

    async reportPay({ payPrice, orderId }: { payPrice: number, orderId?: string }) {
      if (read().hasReportedPay || read().reportedOrders.length > 0)
        return refuse('付费/成单上报拦截：已上报过付费事件，同一个应用/小程序仅上报一次')
      if (!isAllowed('付费'))
        return false
      // A payment without `orderId` leaves the list empty, so the flag alone has to stop the next
      // one.
      change({ hasReportedPay: true, reportedOrders: orderId ? [orderId] : [] })
      safeSetStorageSync('xhs_reported_pay', true)
      // Rounded to a whole number; a price that is no number becomes 0.
      return send(EVENT_TYPE.payment, { pay: Math.round(Number(payPrice)) || 0, activate_timestamp: activatedAt() })
    },

    // Leaves no mark, so the same event can be sent again.
    reportEvent: async (eventType: number, properties?: object) => isAllowed(`自定义事件(${eventType})`) && send(eventType, properties),
  }
}
