import type { Entry } from './entry'
import type { Product } from './product'
import type { Goods } from '@/domain/goods/goods'
import type { Choice } from '@/domain/goods/skuKey'
import { computed, reactive, ref, shallowRef } from 'vue'
import { getShippingFeeApi } from '@/api/products'
import { amountOf } from '@/domain/goods/amounts'
import { defaultChoice, isComplete, reselect, selectableValues, selectSku } from '@/domain/goods/selection'
import { hasStock, variantIdOf } from '@/domain/goods/template/selection'

/** What is chosen of the product's specifications, and what is bought with that. */
export function useSelection({ askedId }: Entry, { goods, showVariant }: Product) {
  const choice = shallowRef<Choice>([])
  /** The last choice that was complete: prices stay while the user has cleared a value. */
  const applied = shallowRef<Choice>([])
  const isPickerOpen = ref(false)
  /** What Rakuten has told for each variant. */
  const shippingFees = reactive(new Map<string, number | undefined>())
  let hasUserChosen = false
  /** On template sites the choice stays as it is until the record of the variant that was tapped brings its own. */
  let awaitsVariant = false

  const productSelect = computed(() => {
    const sku = goods.value && selectSku(goods.value, applied.value)
    return sku && { ...sku, postage: shippingFees.get(sku.barCode) ?? sku.postage }
  })

  async function getShippingFee({ site, externalProductUrl, seller }: Goods) {
    const { productId, barCode, price } = productSelect.value!
    if (site !== 'RAKUTEN' || !productId || shippingFees.has(barCode))
      return
    shippingFees.set(barCode, undefined)
    try {
      const fee = await getShippingFeeApi({ itemUrl: externalProductUrl, price, itemId: productId, variantId: barCode, shopId: seller.shopId ?? '' })
      shippingFees.set(barCode, amountOf(fee))
    }
    catch (error) {
      shippingFees.delete(barCode)
      console.error(error)
    }
  }

  /** On Animate each variant is a product of its own: the id of the chosen one, unless that is shown already. */
  function variantToLoad(shown: Goods) {
    const { barCode } = selectSku(shown, choice.value)
    return shown.site === 'ANIMATE' && (barCode !== shown.id || barCode !== askedId.value) ? barCode : ''
  }

  /** The same on template sites. */
  function templateVariantToLoad(shown: Goods, values: Choice) {
    const isOther = isComplete(values) && values.some((value, place) => value !== applied.value[place])
    return shown.template && isOther ? variantIdOf(shown, selectSku(shown, values)) : ''
  }

  async function chooseAll(values: Choice) {
    if (!goods.value)
      return
    const templateVariant = templateVariantToLoad(goods.value, values)
    hasUserChosen = true
    awaitsVariant = templateVariant !== ''
    if (awaitsVariant)
      return showVariant(templateVariant)

    choice.value = values
    if (!isComplete(choice.value))
      return
    const variant = variantToLoad(goods.value)
    // Until its own record has come its stock isn't known, and it would look sold out.
    if (variant) {
      if (!await showVariant(variant))
        choice.value = applied.value
      return
    }
    applied.value = choice.value
    await getShippingFee(goods.value)
  }

  /** The step after every record: what the user has chosen, or is looking at in the picker, stays chosen. */
  function selectAgain(newer: Goods) {
    const isKept = !awaitsVariant && (hasUserChosen || isPickerOpen.value)
    choice.value = isKept ? reselect(newer, choice.value) : defaultChoice(newer)
    awaitsVariant = false
    applied.value = isComplete(choice.value) ? choice.value : reselect(newer, applied.value)
    getShippingFee(newer)
  }

  const isAllSpecsSelected = computed(() => isComplete(choice.value))
  const labels = computed(() => goods.value?.specs.map(({ values }, place) => values.find(({ value }) => value === choice.value[place])?.label) ?? [])

  const selection = {
    /** The `value` chosen of each of `goods.specs`; null where the user has cleared it. */
    choice,
    /** Chooses a value of the specification at a place, or clears it with null. Fetches Rakuten's fee and Animate's variant by itself. */
    choose: (place: number, value: string | null) => chooseAll(choice.value.map((chosen, other) => other === place ? value : chosen)),
    /** The same for all specifications in one step. */
    chooseAll,
    /** For each specification the values that may be chosen now. */
    hasAttr: computed(() => goods.value ? selectableValues(goods.value, choice.value, productSelect.value) : []),
    isAllSpecsSelected,
    /** The chosen labels joined by ","; empty while one is missing. */
    selectedAttrLabel: computed(() => isAllSpecsSelected.value ? labels.value.join(',') : ''),
    /** How many SKUs are in stock. */
    numOfOptionalSpec: computed(() => goods.value?.skus.filter(sku => hasStock(sku, productSelect.value?.isRequested)).length ?? 0),
    /** What is bought with the last complete choice; there whenever `goods` is. */
    productSelect,
    /** The specification picker covers the page; set by who opens and closes it. */
    isPickerOpen,
  }
  return { selection, selectAgain }
}

export type Selection = ReturnType<typeof useSelection>['selection']
