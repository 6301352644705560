/*
 * Lets the user pick another specification and quantity for a cart line, based on product data
 * fetched at that moment. `open` loads the product and fills `picking`, from which the sku, the
 * selectable values and the limits are all computed. `choose` changes one value, loading another
 * product where the combination has its own, and `confirm` hands the result to the cart list. Both
 * `choose` and `confirm` unwrap `picking`, so a load must have succeeded before them.
 */
import type { CartLine } from '@/domain/cart/cart'
import type { Goods } from '@/domain/goods/goods'
import type { GoodsRecord } from '@/domain/goods/read'
import type { Choice } from '@/domain/goods/skuKey'
import { computed, ref, shallowRef } from 'vue'
import { getProductDetailV2 } from '@/api/productDetails'
import { buildRequestParams, getGoodsDetailsOld } from '@/composables/goods/requests'
import { whileLoading } from '@/composables/loading/whileLoading'
import { useAction } from '@/composables/ui/action'
import { getDetailId } from '@/domain/cart/links'
import { choosableValues, mostOf, openingChoice, ownProductId, resetRequest } from '@/domain/cart/reselect'
import { readGoods } from '@/domain/goods/read'
import { selectSku } from '@/domain/goods/selection'
import { findSiteByValue, isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { useCartPage } from '../../page'

async function recordOf(site: string, id: string): Promise<GoodsRecord | undefined> {
  if (isSameSite(site, 'BUNJANG'))
    return getGoodsDetailsOld({ site, id }, 'normal')
  // The cache is turned off so that the choice rests on current data.
  return (await getProductDetailV2({ ...buildRequestParams({ site, id }, 'normal'), enableCache: false }))?.detail
}

/** Another specification and quantity for a line, from its product as the site has it now. */
export function useReselection() {
  const app = useApp()
  const { own } = useCartPage()
  const { run } = useAction()

  const isShown = ref(false)
  // Shallow, so it is replaced as a whole; changing a field in place would not update what is
  // computed from it.
  const picking = shallowRef<{ line: CartLine, goods: Goods, choice: Choice, isTempSite: boolean }>()
  const wantedCount = ref(1)

  const sku = computed(() => picking.value && selectSku(picking.value.goods, picking.value.choice))
  const selectable = computed(() => picking.value ? choosableValues(picking.value.goods, picking.value.choice, picking.value.isTempSite) : [])
  const most = computed(() => picking.value ? mostOf(picking.value.goods, sku.value!) : 0)
  // The upper limit wins over the minimum. With a minimum of 2 and `most` 5, a wish for 1 gives 2
  // and a wish for 9 gives 5; with `most` 1 the result is 1, and with 0 it is 0.
  const count = computed(() => Math.min(Math.max(wantedCount.value, picking.value?.goods.minimumNumber ?? 1), most.value))

  /** When the product can't be had, what was shown stays. */
  const load = (line: CartLine, id: string, key: string | undefined, firstCount: number) => run(async () => {
    const record = await whileLoading(() => recordOf(line.originSite, id))
    if (!record)
      return tw($t('common.sellOutIng'))
    const goods = readGoods(record, { site: line.originSite, id }, $t)
    const isTempSite = Boolean(findSiteByValue(app.siteData, line.originSite)?.isTempSite)
    // Only records with a `defaultSku` field can suggest one, and it is used for temporary sites
    // alone.
    const suggested = isTempSite && 'defaultSku' in record ? record.defaultSku : undefined
    picking.value = { line, goods, isTempSite, choice: openingChoice(goods, key, suggested) }
    wantedCount.value = firstCount
    isShown.value = true
  })

  function choose(place: number, value: string) {
    const { line, goods, choice: before } = picking.value!
    // A value already chosen, or not selectable beside the others, changes nothing.
    if (before[place] === value || !selectable.value[place].includes(value))
      return
    const choice = before.map((chosen, other) => other === place ? value : chosen)
    const id = ownProductId(goods, selectSku(goods, choice))
    // This combination is a product of its own, so its record is loaded with the choice as key,
    // such as `red,L`. The former choice stays in `picking` until that succeeds.
    if (id)
      return load(line, id, choice.join(), 1)
    picking.value = { ...picking.value!, choice }
    wantedCount.value = 1
  }

  async function confirm() {
    const { line, goods, choice } = picking.value!
    // Sends the limited `count`, not `wantedCount`. The picker closes only after the replacement
    // has gone through, so a failure leaves it open with the choice intact.
    await own.replace(line, resetRequest(line, goods, choice, count.value))
    isShown.value = false
  }

  return {
    isShown,
    picking,
    sku,
    selectable,
    most,
    count,
    wantedCount,
    canBuy: computed(() => most.value > 0 && (picking.value!.isTempSite || picking.value!.goods.saleStatus !== 'sold_out')),
    // Starts from the line's own specification and quantity, whereas a newly chosen value starts
    // again from 1.
    open: (line: CartLine) => load(line, getDetailId(line), line.suk ?? line.sku, line.cartNum),
    choose,
    confirm,
  }
}
