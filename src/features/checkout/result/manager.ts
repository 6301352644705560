import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { PayResultOrderData } from '@/domain/payment/payResult'
import type { PayResultQuery } from '@/domain/payment/resultAddress'
import type { Payment, Verification } from '@/modules/payment/verification'
import { computed, reactive, ref } from 'vue'
import { isVerifiable, normalizeData, parseOptions } from '@/domain/payment/payResult'
import { normalizePayType } from '@/domain/payment/payTypes'
import { errorMessage } from '@/request/error'

export type PageState = 'loading' | 'verifying' | 'success' | 'failed' | 'cancelled' | 'error'

/** The time that a provider gets to tell the service. */
export const VERIFY_DELAY = 2000
const TIMEOUT = 15_000

interface Dependencies {
  fetchOrderDetail: (orderNo: string, orderType: string) => Promise<PaidOrder>
  verifyPayment: (payment: Payment) => Promise<Verification>
  sleep: (duration: number) => Promise<unknown>
}

/** Works out how one payment went. It shows nothing and goes nowhere. */
export function createPaymentResultManager(query: PayResultQuery, { fetchOrderDetail, verifyPayment, sleep }: Dependencies) {
  const { isMarkedCancelled, ...parsed } = parseOptions(query)
  const state = ref<PageState>('loading')
  const manager = reactive({
    ...parsed,
    state,
    orderData: undefined as PayResultOrderData | undefined,
    /** Why it failed, for reports. */
    errorMessage: '',
    isSGDG: parsed.orderType === 'sgdg',
    isSuccess: computed(() => state.value === 'success'),
    isLoading: computed(() => state.value === 'loading' || state.value === 'verifying'),
    hasError: computed(() => ['failed', 'cancelled', 'error'].includes(state.value)),
    run,
  })

  function end(outcome: PageState, reason = '') {
    manager.errorMessage = reason
    state.value = outcome
  }

  /** The step goes on after its time is up, and what it learns late still counts. */
  async function withTimeout(step: Promise<void>) {
    const isInTime = await Promise.race([step.then(() => true), sleep(TIMEOUT).then(() => false)])
    if (!isInTime)
      end('error')
  }

  async function loadOrder() {
    try {
      const order = normalizeData(await fetchOrderDetail(manager.orderId, manager.orderType))
      manager.orderData = order
      manager.orderId = order.orderId || manager.orderId
      manager.outTradeNo = order.outTradeNo || manager.outTradeNo
      manager.isDirectPurchase ||= order.isDirectPurchase
      // The service's word goes before what the address says.
      if (order.payStatus === 1)
        end('success')
    }
    catch (error) {
      end('error', errorMessage(error, '订单查询失败'))
    }
  }

  async function verify(order: PayResultOrderData, payType: string) {
    const { orderId, orderType, outTradeNo } = manager
    const { paypal, paymentId, PayerID } = query
    const orderNo = order.photoSamplesOrderNo || orderId
    manager.state = 'verifying'
    try {
      const { success, message } = await verifyPayment({ orderNo, orderType, payType, outTradeNo, paypal, paymentId, PayerID })
      if (!success)
        return end('failed', message || '支付验证失败')
      order.payStatus = 1
      end('success')
    }
    catch (error) {
      end('failed', errorMessage(error, '支付验证异常'))
    }
  }

  /** Loads the order and, when it is unpaid, has the provider asked once. Never rejects. */
  async function run() {
    await withTimeout(loadOrder())
    const order = manager.orderData
    if (!order || manager.state !== 'loading')
      return
    if (isMarkedCancelled)
      return end('cancelled')
    const payType = manager.payType || normalizePayType(order.payType)
    if (!isVerifiable(payType))
      return end('failed')
    await sleep(VERIFY_DELAY)
    await withTimeout(verify(order, payType))
  }

  return manager
}

export type PaymentResultManager = ReturnType<typeof createPaymentResultManager>
