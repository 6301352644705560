import type { GoodsReporter } from '../reporter'
import type { CollectedProduct, CollectedSeller, ProductToCollect } from '@/api/collections'
import { onShow } from '@dcloudio/uni-app'
import { reactive, ref, watch } from 'vue'
import { collectAdd, collectDel, getProductCollectCount, queryCollectStatus, querySellerCollect } from '@/api/collections'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { useAction } from '@/composables/ui/action'
import { setFollowed } from '@/modules/sellers/following'
import { useApp } from '@/store/app'
import { useMark } from '../mark'

/** A product and its seller as they are kept: untranslated. */
export interface Collectable {
  /** What the service counts its keepers by. */
  id: string
  /** What it tells the user's entry by; absent when the product's record tells that as `isCollect`. */
  statusId?: string
  isCollect?: boolean
  product: Omit<ProductToCollect, 'id'> & { convertPrice: number, otPrice: number }
  seller: Omit<CollectedSeller, 'id' | 'originSite'>
}

/** A mark that the user turns on and off by the same button. */
function useToggle() {
  const { current: isOn, set, lookUp } = useMark(false)
  const { run } = useAction()

  const toggle = (change: (willBeOn: boolean) => Promise<void>) => run(async () => {
    const willBeOn = !isOn.value
    await change(willBeOn)
    set(willBeOn)
  })

  return { isOn, set, lookUp, toggle }
}

interface Later {
  /** Reads a new record. */
  askAgain: () => Promise<Collectable>
  /** Until then, what `collectable` says of the seller may lack something. */
  lookUpSeller: () => Promise<unknown>
}

/** Whether the user keeps a product and follows its seller. A look-up that fails leaves what was there. */
export function useFavourites(collectable: () => Collectable | undefined, { askAgain, lookUpSeller }: Later, { sendEvent, sendDetailEvent }: GoodsReporter) {
  const app = useApp()
  const kept = useToggle()
  const followed = useToggle()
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
      statusId && kept.lookUp(async () => Boolean(await queryCollectStatus(statusId, originSite))),
      followed.lookUp(async () => Boolean(sellerId && await querySellerCollect({ sellerId, originSite }))),
    ])
  }

  /** The user may have changed it on another page. */
  function lookAgain() {
    lookUp()
    if (app.isLogin && collectable()?.isCollect !== undefined)
      kept.lookUp(async () => Boolean((await askAgain()).isCollect)).catch(() => {})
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

  async function changeSeller(isCollected: boolean) {
    if (isCollected)
      await lookUpSeller()
    const { seller, product: { originSite } } = collectable()!
    await setFollowed({ ...seller, originSite }, isCollected)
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
  watch([() => collectable()?.isCollect, () => app.isLogin], ([isCollect, isLogin]) => isCollect === undefined || kept.set(isLogin && isCollect))
  watch([() => collectable()?.id, () => app.isLogin], () => app.isLogin ? lookUp() : forgetUser())
  onShow(lookAgain)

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
