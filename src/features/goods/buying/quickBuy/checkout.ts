import type { PurchaseHost } from '../host'
import type { ItemState } from '../item'
import type { PurchaseReports } from '../reports'
import type { Deductions, Quote } from './quote'
import type { SubmittedPhotoChoice } from '@/domain/photoService/photoPick'
import { onShow } from '@dcloudio/uni-app'
import { computed, nextTick, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { getuserDalance } from '@/api/wallet'
import { useAction } from '@/composables/ui/action'
import { preOrderRequestOf, quickBuyDisabled } from '@/domain/goods/purchase'
import { noPhotos } from '@/domain/photoService/photoPick'
import { getServiceAreaBySite } from '@/domain/photoService/photoPlan'
import { $t } from '@/locale'
import { ifTold } from '@/modules/payment/verification'
import { presetChoice } from '@/modules/quickBuySetup/presets'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useQuickBuy } from '@/store/quickBuy'
import { followCheckout } from '@/tracking/funnels'
import { reportBuyNow } from '@/tracking/purchase/goodsPurchaseTrack'
import { arePhotosOffered } from '../photoStep'
import { loadQuote, withCoupons, withPhoto, withPrice } from './quote'

const noDeductions: Deductions = { couponId: 0, useIntegral: false }

/** Keeps a quote for exactly what the picker shows. Of its calls only the newest is heard of. */
export function useQuickCheckout({ site, options, savedNotes }: PurchaseHost, { item, rules, market }: ItemState, { tracked }: PurchaseReports) {
  const isActive = ref(false)
  /** Absent while there is none for the present choice: nothing can be paid then. */
  const quote = shallowRef<Quote>()
  /** The last one, for the panel to show while the next is on its way. */
  const shown = shallowRef<Quote>()
  /** As the user has tapped them; they are those of the quote once that has come. */
  const wanted = shallowRef(noDeductions)
  const isLoading = ref(false)
  const outOfStockHandlingValue = ref('0')
  const remarkText = ref('')
  /** Once the quote has become an order, nothing about it changes any more. */
  const orderNo = ref('')
  /** The lock of the pay button, apart from all loading. */
  const submitting = useAction()
  const isFrozen = computed(() => submitting.isBusy.value || orderNo.value !== '')
  const balance = ref<number>()
  const funnel = shallowRef<ReturnType<typeof followCheckout>>()
  /** The last piece may be gone because of this very order, which is still to be paid. */
  const isDisabled = computed(() => isActive.value && !orderNo.value && quickBuyDisabled(item.value.goods, item.value.sku))
  let photo: SubmittedPhotoChoice | undefined
  let newest = 0

  /** Tells whether the answer was taken; nothing when it was overtaken. */
  async function update(next: (isNewest: () => boolean) => Promise<Quote>): Promise<boolean | undefined> {
    const turn = ++newest
    const isNewest = () => turn === newest
    isLoading.value = true
    try {
      // The record of another variant comes a moment before the choice that belongs to it.
      await nextTick()
      if (!isNewest())
        return undefined
      const answer = await next(isNewest)
      if (!isNewest())
        return undefined
      quote.value = shown.value = answer
      return true
    }
    catch (error) {
      if (!isNewest())
        return undefined
      showError(error, $t('loading.loadFail'))
      return false
    }
    finally {
      if (isNewest()) {
        isLoading.value = false
        const { couponId, useIntegral } = quote.value ?? wanted.value
        wanted.value = { couponId, useIntegral }
      }
    }
  }

  /** When the service can't work a price out, the amounts that it has given before still hold. */
  async function priced(unpriced: Quote, isNewest: () => boolean) {
    const quote = await withCoupons(unpriced)
    return withPrice(quote, wanted.value).catch((error) => {
      if (isNewest())
        showError(error)
      return quote
    })
  }

  /** Makes a pre-order of the present choice. */
  async function prepare() {
    quote.value = undefined
    const isTaken = await update(async (isNewest) => {
      const request = preOrderRequestOf({ ...item.value, photo, isQuick: true }, rules.value)
      const { preOrderNo } = await market.value.preOrder!(request)
      return priced(await loadQuote(preOrderNo, request), isNewest)
    })
    if (isTaken)
      balance.value = shown.value?.info.userBalance
    return isTaken
  }

  async function start() {
    photo = presetChoice(useQuickBuy().config?.preferences, getServiceAreaBySite(site.value)) ?? (arePhotosOffered() ? undefined : noPhotos)
    funnel.value = followCheckout(options.value.gsChain)
    shown.value = undefined
    isActive.value = true
    // Another variant is chosen in the picker.
    if (isDisabled.value) {
      tw($t('common.notEnoughStock'))
      return true
    }
    await prepare()
    if (quote.value)
      reportBuyNow(tracked(), { requestData: quote.value.request, source: '速购模式' })
    // When the product has changed meanwhile, its quote is still on its way.
    return Boolean(quote.value) || isLoading.value
  }

  function reset() {
    newest++
    isActive.value = isLoading.value = false
    quote.value = undefined
    wanted.value = noDeductions
    outOfStockHandlingValue.value = '0'
    remarkText.value = orderNo.value = ''
  }

  /** Shows the order for as long as it is to be paid, also when the choice has changed since it was sent. */
  function keepOrder(ordered: Quote, number: string) {
    if (!isActive.value)
      return
    newest++
    isLoading.value = false
    quote.value = shown.value = ordered
    orderNo.value = number
  }

  /** What the quote costs at this moment, as far as the service tells. If that has changed, the panel shows a new quote. */
  async function reprice(before: Quote): Promise<number> {
    const now = await ifTold(withPrice(before, before)) ?? before
    if (now.info.payFee !== before.info.payFee && quote.value === before)
      quote.value = shown.value = now
    return now.info.payFee
  }

  const editable = () => isFrozen.value ? undefined : quote.value

  async function deduct(change: Partial<Deductions>) {
    const before = editable()
    if (!before)
      return
    wanted.value = { ...wanted.value, ...change }
    await update(() => withPrice(before, wanted.value))
  }

  async function changePhoto(choice: SubmittedPhotoChoice) {
    const before = editable()
    if (!before)
      return
    quote.value = undefined
    const isTaken = await update(async isNewest => priced(await withPhoto(before, choice), isNewest))
    if (isTaken)
      photo = choice
    // Nobody knows which service the pre-order has now, so a new one is made with the former.
    else if (isTaken === false)
      await prepare()
  }

  /** The user may have claimed a coupon or recharged. */
  function refresh() {
    if (!quote.value)
      return
    getuserDalance().then(({ nowMoney }) => balance.value = nowMoney, () => {})
    const before = editable()
    if (before)
      update(isNewest => priced(before, isNewest))
  }

  /** No pre-order is made of what can't be bought. */
  function followChoice() {
    if (!isDisabled.value)
      return prepare()
    newest++
    isLoading.value = false
    quote.value = undefined
  }

  /** After the service has refused the quote: it lapses, and its goods, coupon or points may be gone. */
  const renew = () => isActive.value && followChoice()

  const choice = computed(() => isActive.value && JSON.stringify([preOrderRequestOf(item.value, rules.value), item.value.sku.price, isDisabled.value, savedNotes?.()]))
  watch(choice, (now, before) => now && before && !orderNo.value && followChoice(), { flush: 'sync' })
  onShow(refresh)
  onScopeDispose(reset)

  const steps = { start, prepare, reset, deduct, changePhoto, reprice, keepOrder, renew }
  return { quote, shown, wanted, isLoading, isDisabled, outOfStockHandlingValue, remarkText, orderNo, submitting, isFrozen, balance, funnel, ...steps }
}

export type QuickCheckout = ReturnType<typeof useQuickCheckout>
