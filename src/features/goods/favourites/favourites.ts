import type { GoodsReporter } from '../reporter'
import type { CollectedProduct, CollectedSeller, ProductToCollect } from '@/api/collections'
import { reactive, ref, watch } from 'vue'
import { collectAdd, collectDel, getProductCollectCount, queryCollectStatus, querySellerCollect } from '@/api/collections'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { useAction } from '@/composables/ui/action'
import { setFollowed } from '@/modules/sellers/following'
import { useApp } from '@/store/app'

/** A product and its seller as they are kept: untranslated. */
export interface Collectable {
  /** What the service counts its keepers by. */
  id: string
  /** What it tells the user's entry by; absent when the product's record has told that as `isCollect`. */
  statusId?: string
  isCollect?: boolean
  product: ProductToCollect & { convertPrice: number, otPrice: number }
  seller: Omit<CollectedSeller, 'id' | 'originSite'>
}

/** Something that is on or off at the service. An answer to a look-up never undoes what the user has done since. */
function useMark() {
  const isOn = ref(false)
  const { run } = useAction()
  let version = 0

  function set(value: boolean) {
    version++
    isOn.value = value
  }

  async function lookUp(ask: () => Promise<unknown>) {
    const own = ++version
    const answer = await ask()
    if (own === version)
      isOn.value = Boolean(answer)
  }

  const toggle = (change: (willBeOn: boolean) => Promise<void>) => run(async () => {
    const willBeOn = !isOn.value
    await change(willBeOn)
    set(willBeOn)
  })

  return { isOn, set, lookUp, toggle }
}

/** Whether the user keeps a product and follows its seller. A look-up that fails leaves what was there. */
export function useFavourites(collectable: () => Collectable | undefined, { sendEvent, sendDetailEvent }: GoodsReporter) {
  const app = useApp()
  const kept = useMark()
  const followed = useMark()
  const want = ref(0)

  async function countKeepers(id: string) {
    const count = await getProductCollectCount(id)
    if (app.isLogin && id === collectable()?.id)
      want.value = Number(count) || 0
  }

  function lookUp() {
    const shown = collectable()
    if (!shown || !app.isLogin)
      return
    const { id, statusId, product: { originSite }, seller: { sellerId } } = shown
    return Promise.allSettled([
      countKeepers(id),
      statusId && kept.lookUp(() => queryCollectStatus(statusId, originSite)),
      followed.lookUp(() => querySellerCollect({ sellerId, originSite })),
    ])
  }

  async function changeProduct(isCollected: boolean) {
    const { convertPrice, otPrice, ...product } = collectable()!.product
    const { collectProductId: productId, originSite, storeName, image, price } = product
    if (!isCollected) {
      await collectDel({ collectProductId: productId, originSite })
      return uni.$emit('goodsCollectChanged', { productId, isCollected })
    }
    const entry = await collectAdd({ id: 1, ...product })
    const prices = { lastPrice: price, price: otPrice || price, convertPrice }
    const productInfo: CollectedProduct = { id: entry?.id ?? Date.now(), externalProductId: productId, originSite, storeName, image, productStatus: 1, ...prices }
    uni.$emit('goodsCollectChanged', { productId, isCollected, productInfo })
  }

  function changeSeller(isCollected: boolean) {
    const { seller, product: { originSite } } = collectable()!
    return setFollowed({ ...seller, originSite }, isCollected)
  }

  function setCollect() {
    sendEvent(kept.isOn.value ? '未登录_取消收藏' : '未登录_点击底部收藏')
    sendDetailEvent('product_detail_favorite_click', { 操作类型: kept.isOn.value ? 'cancel' : 'add' })
    return ensureLogin() && kept.toggle(changeProduct)
  }

  function handleCollect() {
    if (!ensureLogin())
      return
    sendEvent(followed.isOn.value ? '取消收藏卖家' : '收藏卖家')
    sendDetailEvent('product_detail_seller_favorite_click', { 卖家ID: collectable()!.seller.sellerId, 操作类型: followed.isOn.value ? 'cancel' : 'add' })
    return followed.toggle(changeSeller)
  }

  function forgetUser() {
    want.value = 0
    kept.set(false)
    followed.set(false)
  }

  // A refresh that says the same as before doesn't undo what the user did since.
  watch(() => collectable()?.isCollect, isCollect => isCollect === undefined || kept.set(isCollect))
  watch([() => collectable()?.id, () => app.isLogin], () => app.isLogin ? lookUp() : forgetUser())

  return reactive({
    /** The product is one of the user's favourites. */
    userCollect: kept.isOn,
    /** The user follows its seller. */
    collectStatus: followed.isOn,
    /** How many users keep it; 0 for guests. */
    want,
    /** Keeps the product, or no longer. */
    setCollect,
    /** The same for its seller. */
    handleCollect,
  })
}
