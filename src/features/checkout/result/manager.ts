import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { PayResultOrderData } from '@/domain/payment/payResult'
import type { OrderType, PayResultQuery } from '@/domain/payment/resultAddress'
import type { Payment, Verification } from '@/modules/payment/verification'
import { computed, reactive, ref } from 'vue'
import { isVerifiable, normalizeData, parseOptions } from '@/domain/payment/payResult'
import { normalizePayType } from '@/domain/payment/payTypes'
import { newestTry } from '@/modules/payment/known'
import { errorMessage, isRequestError } from '@/request/error'

/** "error": nobody can tell, so the money may well have been taken. */
export type PageState = 'loading' | 'verifying' | 'success' | 'failed' | 'cancelled' | 'error'

/** The time that a provider gets to tell the service. */
export const VERIFY_DELAY = 2000
const TIMEOUT = 15_000

interface Dependencies {
  fetchOrderDetail: (orderNo: string, orderType: OrderType) => Promise<PaidOrder>
  verifyPayment: (payment: Payment) => Promise<Verification>
  sleep: (duration: number) => Promise<unknown>
}

/** Works out how one payment went. It shows nothing and goes nowhere. */
export function createPaymentResultManager(query: PayResultQuery, { fetchOrderDetail, verifyPayment, sleep }: Dependencies) {
  const { isMarkedCancelled, isMarkedUnknown, ...parsed } = parseOptions(query)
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
    lookAgain,
  })

  /** As the user chose it, else as the service has it. */
  const payTypeOf = (order?: PayResultOrderData) => manager.payType || normalizePayType(order?.payType)

  /** Then a record that says "unpaid" may just be late, and is no verdict. */
  function mayBePaid() {
    const status = newestTry(parsed.orderId)?.status
    return status === 'paid' || (isMarkedUnknown && status !== 'refused')
  }

  /** The payment may still be at work: for some time, only "paid" is a verdict. */
  const isPatient = ref(mayBePaid())
  let isAsking = false

  function end(outcome: PageState, reason = '') {
    // An earlier try may still fail after a later one has found the money.
    if (state.value === 'success' || (isPatient.value && outcome !== 'success'))
      return
    manager.errorMessage = reason
    state.value = outcome !== 'success' && mayBePaid() ? 'error' : outcome
  }

  /** The step goes on after its time is up, and what it learns late still counts. */
  async function withTimeout<Result>(step: Promise<Result>): Promise<Result | undefined> {
    const inTime = await Promise.race([step.then(result => ({ result })), sleep(TIMEOUT).then(() => undefined)])
    if (!inTime)
      end('error')
    return inTime?.result
  }

  async function loadOrder() {
    const order = normalizeData(await fetchOrderDetail(parsed.orderId, manager.orderType), manager.orderType)
    manager.orderData = order
    manager.orderId = order.orderId || parsed.orderId
    manager.outTradeNo = order.outTradeNo || manager.outTradeNo
    manager.isDirectPurchase ||= order.isDirectPurchase
    // The service's word goes before what the address says.
    if (order.payStatus === 1)
      end('success')
    return order
  }

  async function verify(order: PayResultOrderData, payType: string) {
    const { orderId, orderType, outTradeNo } = manager
    const { paypal, paymentId, PayerID } = query
    const orderNo = order.photoSamplesOrderNo || orderId
    if (state.value === 'loading')
      state.value = 'verifying'
    try {
      const { success, message } = await verifyPayment({ orderNo, orderType, payType, outTradeNo, paypal, paymentId, PayerID })
      if (!success)
        return end('failed', message || '支付验证失败')
      order.payStatus = 1
      end('success')
    }
    catch (error) {
      end(isRequestError(error, 'refused') ? 'failed' : 'error', errorMessage(error, '支付验证异常'))
    }
  }

  /** Loads the order and, when it is unpaid, has the provider asked once. */
  async function ask() {
    const order = await withTimeout(loadOrder().catch(error => end('error', errorMessage(error, '订单查询失败'))))
    if (!order || order.payStatus === 1)
      return
    if (isMarkedCancelled)
      return end('cancelled')
    const payType = payTypeOf(order)
    if (!isVerifiable(payType))
      return end('failed')
    if (!isPatient.value)
      await sleep(VERIFY_DELAY)
    // An earlier try may have found the money meanwhile.
    if (!manager.isSuccess)
      await withTimeout(verify(order, payType))
  }

  /** Never rejects, and can be tried again. */
  async function run() {
    state.value = 'loading'
    if (isPatient.value) {
      sleep(TIMEOUT).then(() => {
        isPatient.value = false
        end(mayBePaid() ? 'error' : 'failed')
      })
    }
    await ask()
    while (isPatient.value && !manager.isSuccess) {
      await sleep(VERIFY_DELAY)
      await ask()
    }
  }

  /** For who comes back to the page: his money may have come in meanwhile. PayPal would be told to take it, which takes a tap. */
  async function lookAgain() {
    if (isAsking || !manager.hasError || payTypeOf(manager.orderData) === 'paypal')
      return
    isAsking = true
    await ask()
    isAsking = false
  }

  return manager
}

export type PaymentResultManager = ReturnType<typeof createPaymentResultManager>
