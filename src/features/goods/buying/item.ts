import type { PurchaseHost } from './host'
import type { PurchaseItem } from '@/domain/goods/purchase'
import { computed, reactive, ref, watch } from 'vue'
import { marketOf, unifiedMarket } from '@/api/markets'
import { quantityRange, rulesOf } from '@/domain/goods/purchase'

/** What the user is about to buy. Ask for it only while the page has a product. */
export function usePurchaseItem({ goods, productSelect, site, type, productId }: PurchaseHost) {
  const wanted = ref(1)
  watch(() => productSelect.value?.suk, () => wanted.value = 1)
  /** Mercari's cart gives a variant the name by which it is ordered from then on. */
  const cartNames = reactive(new Map<string, string>())

  const rules = computed(() => rulesOf(goods.value!))
  const range = computed(() => rules.value.counts?.(goods.value!) ? quantityRange(goods.value!, productSelect.value!) : undefined)

  const quantity = computed({
    get: () => range.value ? Math.min(Math.max(wanted.value, range.value.min), range.value.max) : productSelect.value!.cart_num,
    set: count => wanted.value = count,
  })

  const item = computed((): PurchaseItem => {
    const sku = productSelect.value!
    return {
      goods: { ...goods.value!, productId: productId?.() ?? goods.value!.productId },
      sku: { ...sku, unique: cartNames.get(sku.barCode) ?? sku.unique },
      site: site.value,
      type: type.value,
      quantity: quantity.value,
    }
  })

  return {
    item,
    rules,
    /** Where it is ordered. */
    market: computed(() => goods.value!.template ? unifiedMarket : marketOf(site.value)),
    /** Follows the limits of whichever variant is chosen. */
    quantity,
    /** Absent where the quantity can't be chosen. */
    range,
    cartNames,
  }
}

export type ItemState = ReturnType<typeof usePurchaseItem>
