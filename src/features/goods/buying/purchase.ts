import type { PurchaseAction, PurchaseHost } from './host'
import type { PurchaseItem } from '@/domain/goods/purchase'
import type { SubmittedPhotoChoice } from '@/domain/photoService/photoPick'
import { computed, nextTick, ref, shallowRef, watch } from 'vue'
import { commitCounters } from '@/components/counter-input/counter'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { whileLoading } from '@/composables/loading/whileLoading'
import { useAction } from '@/composables/ui/action'
import { useIsLeaving } from '@/composables/ui/page'
import { buttonTypeOf } from '@/domain/goods/selection'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { useQuickBuy } from '@/store/quickBuy'
import { sleep } from '@/utils/sleep'
import { usePurchaseItem } from './item'
import { acceptsApplication, acceptsFullPrice } from './notices'
import { useOrders } from './orders'
import { usePhotoStep } from './photoStep'
import { useQuickCheckout } from './quickBuy/checkout'
import { useQuickSubmission } from './quickBuy/submission'
import { usePurchaseReports } from './reports'
import { useRiskGate } from './riskGate'

type Confirmed = Pick<PurchaseItem, 'sku' | 'quantity'>

/** The second tap of a double tap must not confirm a picker that nobody has seen yet. */
const pickerArrival = 300

/** Leads from a tap on a product's bar through all gates to the cart, the confirmation page or quick buy. README.md tells how. */
export function usePurchase(host: PurchaseHost) {
  const { goods, productSelect, site, isPickerOpen, isAllSpecsSelected } = host
  const quickBuy = useQuickBuy()
  const isLeaving = useIsLeaving()
  const { isBusy, run } = useAction()
  const chosen = usePurchaseItem(host)
  const reports = usePurchaseReports(host)
  const risks = useRiskGate(host.sendEvent)
  const photoStep = usePhotoStep()
  const orders = useOrders(host, chosen, reports)

  const action = ref<PurchaseAction>()
  const isQuick = ref(false)
  const bindForm = shallowRef<{ isShow: () => boolean }>()
  const checkout = useQuickCheckout(host, chosen, reports)
  let hasApplied = false
  /** Offered again after a call that failed. */
  let lastPhoto: SubmittedPhotoChoice | undefined

  const passesOwnGate = async () => await host.beforeOrder?.() ?? true
  const passesOrderGates = async ({ sku }: Confirmed) => await passesOwnGate() && acceptsFullPrice(goods.value!, sku)

  function refuse(text: string) {
    tw(text)
    return false
  }

  const isComplete = () => isAllSpecsSelected.value || refuse($t('goods_details.pleaseSelectAttr'))

  const isBuyable = () => buttonTypeOf(goods.value!, productSelect.value!).isBuy
    || refuse($t(goods.value!.site === 'RAKUTEN' || goods.value!.template ? 'common.notEnoughStock' : 'goods_details.goodsCantBuy'))

  const submission = useQuickSubmission(host, checkout, reports, () => isComplete() && passesOrderGates(chosen.item.value))

  /** The first tap opens the picker, the next one confirms it. Gives what was on the screen then. */
  async function passPicker(wanted: PurchaseAction): Promise<Confirmed | undefined> {
    const isAuctionForm = Boolean(goods.value!.yahoo) && action.value !== wanted
    const needsOpening = isPickerOpen.value ? isAuctionForm : !chosen.rules.value.skipsPicker?.(goods.value!)
    if (!needsOpening)
      return isComplete() && isBuyable() ? chosen.item.value : undefined
    // A dialog that has just been answered must be gone, or the picker would come to lie above the bar.
    await nextTick()
    action.value = wanted
    isPickerOpen.value = true
    await sleep(pickerArrival)
    return undefined
  }

  async function passApplication(wanted: PurchaseAction) {
    hasApplied ||= goods.value!.needsApplication && await acceptsApplication(goods.value!, wanted)
    return hasApplied || !goods.value!.needsApplication
  }

  /** The photo service is asked for last; then the call is made. */
  async function finish(wanted: PurchaseAction, { sku, quantity }: Confirmed) {
    isPickerOpen.value = false
    const isAsked = photoStep.isOffered()
    const photo = isAsked ? await photoStep.ask({ saved: lastPhoto, isBuyNow: wanted !== 'addCart' }) : undefined
    if (isAsked && !photo)
      return
    lastPhoto = photo
    await (wanted === 'addCart' ? orders.addToCart : orders.preOrder)({ ...chosen.item.value, sku, quantity, photo })
    lastPhoto = undefined
  }

  async function joinCart() {
    reports.addCartClick({ isConfirming: action.value !== undefined })
    const mayGoOn = await risks.pass(goods.value!, site.value) && ensureLogin() && await passApplication('addCart')
    const confirmed = mayGoOn && await passPicker('addCart')
    if (confirmed && await passesOwnGate())
      await finish('addCart', confirmed)
  }

  async function passBuyGates(wanted: PurchaseAction) {
    if (!ensureLogin() || await host.beforeBuy?.() === false)
      return false
    const isBound = bindForm.value?.isShow()
    if (isBound || !chosen.rules.value.bindsFirst)
      reports.buyNowClick({ isConfirming: action.value !== undefined })
    if (!isBound)
      return false
    const skipsWarning = quickBuy.isEnabled && quickBuy.config?.preferences?.skipRiskWarning
    return (skipsWarning || await risks.pass(goods.value!, site.value)) && passApplication(wanted)
  }

  async function startQuickBuy() {
    if (await whileLoading(checkout.start))
      isQuick.value = isPickerOpen.value = true
    else
      checkout.reset()
  }

  async function goBuy(wanted: PurchaseAction) {
    if (!await passBuyGates(wanted))
      return
    if (wanted === 'bid')
      return host.bid?.()
    if (goods.value!.presale)
      return tw($t('goods_details.SupportedForPurchase'))
    if (wanted === 'buyNow' && quickBuy.isEnabled)
      return startQuickBuy()
    const confirmed = await passPicker(wanted)
    if (confirmed && await passesOrderGates(confirmed))
      await finish(wanted, confirmed)
  }

  async function chooseQuickPhoto() {
    const photo = await photoStep.ask({ saved: checkout.quote.value?.photo, isBuyNow: true })
    if (photo)
      await checkout.changePhoto(photo)
  }

  /** One at a time. A quantity that is still being typed counts. */
  function press(wanted: PurchaseAction) {
    if (isLeaving())
      return
    commitCounters('purchase')
    return run(() => wanted === 'addCart' ? joinCart() : goBuy(wanted))
  }

  // The sheets of quick buy lie above the picker, so it closes only when a purchase is over or given up.
  watch(isPickerOpen, (isOpen) => {
    if (isOpen)
      return
    action.value = undefined
    isQuick.value = false
    checkout.reset()
  }, { flush: 'sync' })

  // A quote and its balance are those of who was logged in.
  watch(() => useApp().isLogin, isLogin => isPickerOpen.value &&= isLogin || !isQuick.value)

  return {
    ...chosen,
    host,
    press,
    /** A tap is being carried out. */
    isBusy,
    /** What the open picker is confirmed for; absent when the user only chooses. */
    action,
    /** The picker shows the panel of quick buy. */
    isQuick,
    /** Nothing of the choice may change now. */
    isLocked: computed(() => checkout.isLoading.value || checkout.isFrozen.value),
    additions: orders.additions,
    /** For a page's own ways to buy. */
    passPicker,
    preOrder: orders.preOrder,

    // For the widgets of this folder.
    bindForm,
    riskSheet: risks.sheet,
    photoStep,
    checkout,
    submission,
    chooseQuickPhoto,
  }
}

export type Purchase = ReturnType<typeof usePurchase>
